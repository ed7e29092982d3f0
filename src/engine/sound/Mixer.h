#pragma once

#include <memory>
#include <mutex>

struct Sounding;

// The sound device, on which all voices are heard together.
class Mixer {
public:
	// Looks for a device, and for another whenever that is lost, while the program goes on. Without one, voices play in
	// silence by the program's clock.
	static void open();
	// As the program ends. A device that doesn't let go within a moment is left to itself.
	static void close();
	// All voices play on unheard.
	static void setMuted(bool muted);

	static constexpr int rate = 44'100; // pairs of samples a second

private:
	friend class Voice;
	static void start(std::shared_ptr<Sounding> sounding);
	// Keeps the device waiting while a voice is read or changed.
	static std::unique_lock<std::mutex> hold();
};
