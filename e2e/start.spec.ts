import { test } from './journey';

test('the client opens', async ({ open, page }) => {
  await open();
  await page.locator('#root').waitFor();
});
