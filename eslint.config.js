import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';
import { sinCirculos } from './scripts/sin-circulos.js';

/** Areas meet through `core/` and each other's `data/`, never through screens; documents share one line editor. */
const AREAS = [
  'auth',
  'settings',
  'inventory',
  'customers',
  'sales',
  'purchasing',
  'projects',
  'reports',
  'storefront',
  'catalogs',
  'nutrition',
  'promotion',
  'admin',
  'public-site',
];

const PROPIEDADES = {
  selector: 'ObjectExpression > SpreadElement > ObjectExpression',
  message: 'write plain properties',
};

/** An arrow that no import may draw, neither a static one nor one that loads later. */
const prohibir = (...flechas) => ({
  'no-restricted-imports': ['error', { patterns: flechas }],
  'no-restricted-syntax': [
    'error',
    PROPIEDADES,
    ...flechas.map(({ regex, message }) => ({
      // A selector takes no slash inside its pattern.
      selector: `ImportExpression[source.value=/${regex.replaceAll('/', '\\u002F')}/]`,
      message,
    })),
  ],
});
const pantallasDe = (areas, message, salvo = 'data/') => ({
  regex: `(^|/)(${areas.join('|')})/(?!${salvo})`,
  message,
});
const PROPIAS = { regex: '^\\.\\./(?!\\.\\./)', message: 'data/ knows no screen, not even of its own area' };

const SALVO = {
  // Purchase orders are written with the line editor of sales and quotes.
  purchasing: 'data/|line-editor/',
  // A patient's record shows his appointments.
  nutrition: 'data/|calendario/',
};

const flechas = AREAS.flatMap((area) => {
  const ajenas = pantallasDe(
    AREAS.filter((otra) => otra !== area),
    `${area}/ may use only the data/ of another area`,
    SALVO[area],
  );
  return [
    { files: [`src/app/${area}/**/*.ts`], rules: prohibir(ajenas) },
    { files: [`src/app/${area}/data/**/*.ts`], rules: prohibir(ajenas, PROPIAS) },
  ];
});

export default tseslint.config(
  { ignores: ['dist', '.angular', 'datos', 'test-results', 'playwright-report', 'public'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic],
    plugins: { talvex: { rules: { 'sin-circulos': sinCirculos } } },
    rules: {
      'talvex/sin-circulos': 'error',
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
      'no-restricted-syntax': ['error', PROPIEDADES],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [...angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      // Selectors are part of the application's vocabulary and some older ones carry no prefix.
      '@angular-eslint/component-selector': 'off',
      '@angular-eslint/directive-selector': 'off',
    },
  },
  {
    files: ['src/**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      // A row's actions get their words through this input.
      '@angular-eslint/template/elements-content': ['error', { allowList: ['texto'] }],
    },
  },
  {
    files: ['src/app/core/**/*.ts'],
    ignores: ['src/app/core/rutas.ts', 'src/app/core/home/{vistas,home.component}.ts'],
    rules: prohibir(pantallasDe(AREAS, 'core/ knows no screen')),
  },
  ...flechas,
);
