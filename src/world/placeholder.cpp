// Takes no input and gives back 0 on each call.
int worldPlaceholder() { return 0; }
