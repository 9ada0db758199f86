import { spawnSync } from 'node:child_process';

/** Everything that must hold before a change lands, in the order in which faults show cheapest. */
const pasos: [nombre: string, orden: string][] = [
  ['Formato', 'prettier --check --log-level warn .'],
  ['Reglas', 'npm run --silent lint'],
  ['Tipos', 'npm run --silent types'],
  ['Servidor y reglas puras', 'npm run --silent test:server'],
  ['Servicios del cliente', 'npm run --silent test:unit'],
  ['Construcción', 'npm run --silent build'],
  ['Recorridos en el navegador', 'npm run --silent test:e2e'],
];

for (const [nombre, orden] of pasos) {
  console.log(`\n▶ ${nombre}`);
  const inicio = Date.now();
  const { status } = spawnSync(orden, { shell: true, stdio: 'inherit' });
  if (status !== 0) {
    console.error(`✖ ${nombre}: «${orden}»`);
    process.exit(status ?? 1);
  }
  console.log(`✔ ${nombre} (${((Date.now() - inicio) / 1000).toFixed(0)} s)`);
}
