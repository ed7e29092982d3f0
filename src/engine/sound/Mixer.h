#pragma once

#include <memory>
#include <mutex>

struct Sounding;
union SDL_Event;

// The sound device, on which all voices are heard together.
class Mixer {
public:
	// Without a device, and as long as nobody calls this, voices play in silence by the program's clock.
	static void open();
	static void close();
	// Follows the device that goes or comes while the game runs.
	static void take(const SDL_Event& event);
	// All voices play on unheard.
	static void setMuted(bool muted);

	static constexpr int rate = 44'100; // pairs of samples a second

private:
	friend class Voice;
	static void letDeviceGo();
	static void start(std::shared_ptr<Sounding> sounding);
	// Keeps the device waiting while a voice is read or changed.
	static std::unique_lock<std::mutex> hold();
};
