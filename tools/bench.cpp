// Compares the engine with the plainest way of doing the same.

void benchAnimation();
void benchContent();
void benchDrawing();
void benchLife();

int main() {
	benchContent();
	benchLife();
	benchAnimation();
	benchDrawing();
}
