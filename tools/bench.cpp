// Says how long the game takes to start, and compares the engine with the plainest way of doing the same.

#include "engine/base/Log.h"

void benchAnimation();
void benchContent();
void benchDrawing();
void benchLife();
void benchSaving();
void benchServer();
void benchStart();

int main() {
	Log::setLevel(LogLevel::Warning);
	benchStart();
	benchContent();
	benchSaving();
	benchServer();
	benchLife();
	benchAnimation();
	benchDrawing();
}
