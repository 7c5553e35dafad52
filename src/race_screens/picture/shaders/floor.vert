void MAIN() { }
