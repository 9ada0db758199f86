export * from '../data/register-step.service';
