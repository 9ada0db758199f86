import angular from 'angular-eslint';
import tseslint from 'typescript-eslint';

/** Areas meet through `core/` and each other's `data/`, never through screens. */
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

const flechas = AREAS.map((area) => ({
  files: [`src/app/${area}/**/*.ts`],
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: AREAS.filter((otra) => otra !== area).map((otra) => ({
          regex: `(^|/)${otra}/(?!data/)`,
          message: `${area}/ may use only ${otra}/data/`,
        })),
      },
    ],
  },
}));

export default tseslint.config(
  { ignores: ['dist', '.angular', 'datos', 'test-results', 'playwright-report', 'public'] },
  {
    files: ['**/*.ts'],
    extends: [...tseslint.configs.recommended, ...tseslint.configs.stylistic],
    rules: {
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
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
  },
  {
    files: ['src/app/core/**/*.ts'],
    ignores: ['src/app/core/rutas.ts', 'src/app/core/home/{vistas,home.component}.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        { patterns: [{ regex: `\\.\\./(${AREAS.join('|')})/(?!data/)`, message: 'core/ knows no screen' }] },
      ],
    },
  },
  ...flechas,
);
