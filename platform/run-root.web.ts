import { AppRegistry } from 'react-native';

/** The second half of a double click would mark all text of a page or dialog that the first half has opened. */
function keepSelectionToTexts(): void {
  let pressed: EventTarget | null = null;
  document.addEventListener('mousedown', (event) => {
    if (event.detail > 1 && event.target !== pressed) event.preventDefault();
    pressed = event.target;
  });
}

/** Nobody else starts the root component in a browser. */
export function runRoot(name: string): void {
  keepSelectionToTexts();
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') });
}
