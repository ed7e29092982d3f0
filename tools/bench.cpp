// Compares the engine with the plainest way of doing the same.

void benchLife();

int main() { benchLife(); }
