// The handlers of the server's messages, one line a feature. `serverMessages` finds them here by their class names.
export * from './sdks/needMsg/handlers';
