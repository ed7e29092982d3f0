// Says how long the game takes to start, compares the engine with the plainest way of doing the same, and a late game
// with a new one. Ends with an error when a limit isn't kept. With names of benches, only these.

#include "bench/Comparison.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <cstdio>
#include <string_view>

void benchAnimation();
void benchContent();
void benchDrawing();
void benchLateGame();
void benchLife();
void benchMemory();
void benchOpening();
void benchSaving();
void benchServer();
void benchStart();

namespace {
// The first ones start games in processes of their own, which must be before this process has one.
constexpr std::pair<std::string_view, void (*)()> benches[] = {
    {"late", benchLateGame},       {"opening", benchOpening}, {"memory", benchMemory}, {"start", benchStart},
    {"content", benchContent},     {"saving", benchSaving},   {"server", benchServer}, {"life", benchLife},
    {"animation", benchAnimation}, {"drawing", benchDrawing},
};
} // namespace

int main(int count, char** names) {
	const auto isBench = [](std::string_view name) {
		return std::ranges::any_of(benches, [&](const auto& bench) { return bench.first == name; });
	};
	if (!std::all_of(names + 1, names + count, isBench)) {
		std::fprintf(stderr, "./bench [NAME...], of these:");
		for (const auto& bench : benches) std::fprintf(stderr, " %s", bench.first.data());
		std::fprintf(stderr, "\n");
		return 2;
	}
	Log::setLevel(LogLevel::Warning);
	const auto isWanted = [&](std::string_view bench) {
		return count == 1 || std::find(names + 1, names + count, bench) != names + count;
	};
	for (const auto& [name, bench] : benches) {
		if (isWanted(name)) bench();
		std::fflush(stdout);
	}
	return areLimitsKept() ? 0 : 1;
}
