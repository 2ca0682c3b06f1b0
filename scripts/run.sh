#!/usr/bin/env bash
# Everything that "npm start", "npm run dev" and "npm test" need, set-up included.
set -euo pipefail
cd "$(dirname "$0")/.."

# The clients built here ask the demo shop, whatever the environment and .env.local say of a real one.
unset ${!EXPO_PUBLIC_@}
export EXPO_OFFLINE=1 EXPO_PUBLIC_OPEN_BUS=1
set -a && . ./.env && set +a
export EXPO_NO_DOTENV=1

# Where the demo shop lets a browser's user say who they are in WeChat.
export EXPO_PUBLIC_WECHAT_PAGE=/operator/wechat

say() { printf '\n== %s\n' "$*"; }

# Installs the packages when they are missing or older than the lock file.
packages() {
  if ! cmp -s package-lock.json node_modules/.installed-lock; then
    say "Installing packages"
    npm ci --no-audit --no-fund
    cp package-lock.json node_modules/.installed-lock
  fi
}

# Finds a Chromium for the journeys; on Debian it is installed where none is there.
browser() {
  local name
  for name in "${CHROMIUM:-}" chromium chromium-browser google-chrome google-chrome-stable; do
    if [ -n "$name" ] && command -v "$name" >/dev/null; then
      CHROMIUM=$(command -v "$name")
      export CHROMIUM
      return
    fi
  done
  if command -v apt-get >/dev/null && [ "$(id -u)" = 0 ]; then
    say "Installing Chromium"
    apt-get update -qq
    DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends chromium fonts-noto-cjk >/dev/null
    CHROMIUM=$(command -v chromium)
    export CHROMIUM
  else
    echo "The journeys need Chromium or Chrome: install one, or set CHROMIUM to its path." >&2
    exit 1
  fi
}

# Builds the browser client into a folder unless it was last built there from the same sources and settings:
# client FOLDER [OPTION...]
client() {
  local folder=$1 now
  now=$( {
    env | grep ^EXPO_PUBLIC_ | sort
    { find index.ts app.json babel.config.js metro.config.js scripts/icon-font.js package-lock.json .env* shell core platform zokit api apps src public assets \
      -type f ! -name '*.test.ts*' -print0 2>/dev/null || true; } | sort -z | xargs -0 cksum
  } | cksum)
  if [ "$(cat "$folder/.sources" 2>/dev/null)" != "$now" ]; then
    say "Building the client into $folder"
    npx expo export -p web "${@:2}" --output-dir "$folder"
    echo "$now" > "$folder/.sources"
  fi
}

# The client as it is published. Source maps tell which script holds which page.
published_client() {
  client dist --source-maps
  npx tsx scripts/compress.ts
}

client_and_size() {
  published_client
  npm run --silent size
}

# With the "Kit" page, and React's warnings.
development_client() {
  set -a && . ./.env.development && set +a
  client build/kit --dev
}

phone_bundles() {
  EXPO_PUBLIC_SHOP_HOST=http://localhost:8080 npx expo export -p android -p ios --output-dir build/phones
}

steps=()
logs=build/logs

# Starts a step beside the others: begin NAME COMMAND...
begin() {
  mkdir -p "$logs"
  "${@:2}" >"$logs/$1" 2>&1 &
  steps+=("$1:$!")
}

# Waits for the steps that were begun, and shows how each has ended: all it said if it has failed.
finish() {
  local step name failed=()
  for step in "${steps[@]}"; do
    name=${step%:*}
    if wait "${step##*:}"; then
      say "$name" && tail -n 3 "$logs/$name"
    else
      failed+=("$name")
      say "$name: failed" && cat "$logs/$name"
    fi
  done
  steps=()
  if [ ${#failed[@]} != 0 ]; then
    say "Failed: ${failed[*]}"
    exit 1
  fi
}

# Stops if something else holds a port: free PORT VARIABLE
free() {
  node -e "require('net').createServer().on('error', () => process.exit(1)).listen($1, '127.0.0.1', () => process.exit())" && return
  echo "Port $1 is taken; set $2 to another one." >&2
  exit 1
}

case "${1:-}" in
  start)
    packages
    published_client
    exec npx tsx demo/main.ts
    ;;
  dev)
    packages
    shop_port=${PORT:-8080}
    client_port=${CLIENT_PORT:-8081}
    free "$shop_port" PORT
    free "$client_port" CLIENT_PORT
    # Not by npx, which would end without it.
    PORT=$shop_port OPERATOR=1 CLIENT_DIR=none CLIENT_URL=http://localhost:$client_port node_modules/.bin/tsx watch demo/main.ts &
    shop=$!
    trap 'kill "$shop" 2>/dev/null' EXIT
    unset EXPO_OFFLINE
    shop_url=${PUBLIC_URL:-http://localhost:$shop_port}
    EXPO_PUBLIC_SHOP_HOST=$shop_url EXPO_PUBLIC_WECHAT_PAGE=$shop_url/operator/wechat npx expo start --web --port "$client_port"
    ;;
  build)
    packages
    published_client
    ;;
  test)
    packages
    browser
    # Without job control a step in the background doesn't hear Ctrl-C.
    trap 'trap - TERM; kill 0' INT TERM
    begin Types npm run --silent types
    begin Lint npm run --silent lint
    begin "Client and the size of its first page" client_and_size
    begin "Client for development" development_client
    begin "Phone bundles" phone_bundles
    finish
    # Tests wait for what must appear, so they get the machine for themselves.
    say "Unit tests" && npm run --silent unit
    say "Journeys" && npx playwright test --config e2e/playwright.config.ts
    ;;
  *)
    echo "Usage: $0 start|dev|build|test" >&2
    exit 2
    ;;
esac
