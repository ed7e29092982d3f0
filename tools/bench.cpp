// Compares the engine with the plainest way of doing the same.

void benchDrawing();
void benchLife();

int main() {
	benchLife();
	benchDrawing();
}
