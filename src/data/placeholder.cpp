// Defines a function that takes no arguments and gives 0.
int dataPlaceholder() { return 0; }
