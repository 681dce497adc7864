// Installs the packages of package-lock.json when they are missing or older than it. Needs nothing but Node.
import { execFileSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

export function run(command, args, options = {}) {
  execFileSync(command, args, { cwd: root, stdio: 'inherit', ...options });
}

export function ensurePackages() {
  const installed = `${root}/node_modules/.package-lock.json`;
  const wanted = statSync(`${root}/package-lock.json`).mtimeMs;
  if (!existsSync(installed) || statSync(installed).mtimeMs < wanted) {
    run('npm', ['ci', '--no-audit', '--no-fund']);
  }
}
