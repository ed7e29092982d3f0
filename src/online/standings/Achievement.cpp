/*
 * Builds the fixed list of achievements once and works out which of them a given level or hero
 * count has earned.
 */
#include "online/standings/Achievement.h"

#include "engine/base/Text.h"

const std::vector<Achievement>& Achievement::all() {
	static const std::vector<Achievement> all = [] {
		std::vector<Achievement> list;
		const auto add = [&list](Kind kind, std::initializer_list<int> goals) {
			int steps = 0;
			// Steps count the goals within a kind: level 10 is the second level goal and takes 2.
			for (const int goal : goals) list.push_back({kind, goal, ++steps});
		};
		add(Kind::Level, {5, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90, 100});
		add(Kind::Heroes, {5, 10, 15, 20, 25, 30, 35, 40, 45, 50});
		return list;
	}();
	return all;
}

std::map<std::string, int> Achievement::stepsFor(Kind kind, int reached) {
	std::map<std::string, int> steps;
	for (const Achievement& achievement : all()) {
		// Level 12 gives level_5 with 1 step and level_10 with 2.
		if (achievement.kind == kind && reached >= achievement.goal) steps[achievement.id()] = achievement.steps;
	}
	return steps;
}

std::string Achievement::id() const { return joined(kind == Kind::Level ? "level_" : "heroes_", goal); }
