#include "bench/Comparison.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

namespace {
double milliseconds(const std::function<void()>& work) {
	const auto start = std::chrono::steady_clock::now();
	work();
	return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double middle(std::vector<double> values) {
	std::ranges::nth_element(values, values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2));
	return values[values.size() / 2];
}
} // namespace

void compare(const std::string& what, const std::function<void()>& ours, const std::string& other,
             const std::function<void()>& theirs) {
	constexpr int rounds = 25;
	ours();
	theirs();
	std::vector<double> ratios, times;
	for (int round = 0; round < rounds; ++round) {
		const double our = milliseconds(ours), their = milliseconds(theirs);
		ratios.push_back(our / their);
		times.push_back(our);
	}
	std::printf("%-58s %5.2f times %s (%.2f ms)\n", what.c_str(), middle(ratios), other.c_str(), middle(times));
}

double usualTime(const std::function<void()>& work, int times) {
	std::vector<double> all;
	for (int i = 0; i < times; ++i) all.push_back(milliseconds(work));
	return middle(all);
}
