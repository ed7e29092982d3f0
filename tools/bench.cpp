// Compares the engine with the plainest way of doing the same.

void benchAnimation();
void benchDrawing();
void benchLife();

int main() {
	benchLife();
	benchAnimation();
	benchDrawing();
}
