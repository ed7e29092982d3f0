// Says how long the game takes to start, and compares the engine with the plainest way of doing the same.

void benchAnimation();
void benchContent();
void benchDrawing();
void benchLife();
void benchSaving();
void benchStart();

int main() {
	benchStart();
	benchContent();
	benchSaving();
	benchLife();
	benchAnimation();
	benchDrawing();
}
