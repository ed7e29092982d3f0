/*
 * Times work and keeps account of limits. Work is repeated and the middle result taken, so single
 * outliers don't count. Figures that need a fresh process come from a forked child, which writes
 * them as lines into a pipe. Exceeded limits gather in a list of this process, so areLimitsKept
 * must come after the last limit, and a limit called in a child wouldn't reach it.
 */
#include "bench/Comparison.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <stdexcept>
#include <vector>

#include <sys/wait.h>
#include <unistd.h>

namespace {
double milliseconds(const std::function<void()>& work) {
	const auto start = std::chrono::steady_clock::now();
	work();
	return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

double workMilliseconds(const std::function<void()>& work) {
	const auto passed = [] {
		timespec time{};
		clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
		return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
	};
	const double start = passed();
	work();
	return passed() - start;
}

// Takes a copy because nth_element reorders it. There must be at least one value; of an even
// number it gives the upper middle, 3 for 1, 2, 3, 4.
double middle(std::vector<double> values) {
	std::ranges::nth_element(values, values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2));
	return values[values.size() / 2];
}

std::vector<std::string> s_exceeded;
} // namespace

void compare(const std::string& what, const std::function<void()>& ours, const std::string& other,
             const std::function<void()>& theirs) {
	constexpr int rounds = 25;
	// One untimed run of each, so that what happens only the first time isn't measured.
	ours();
	theirs();
	std::vector<double> ratios, times;
	for (int round = 0; round < rounds; ++round) {
		const double our = milliseconds(ours), their = milliseconds(theirs);
		// The ratio is taken within each round, where both sides met much the same load.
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

double usualWork(const std::function<void()>& work, int times) {
	std::vector<double> all;
	for (int i = 0; i < times; ++i) all.push_back(workMilliseconds(work));
	return middle(all);
}

Figures takenAlone(const std::function<Figures()>& work) {
	int ends[2];
	// Text still in the buffer would be copied into the child and could be printed twice.
	std::fflush(stdout);
	if (pipe(ends) != 0) throw std::runtime_error("there is no pipe to another process");
	const pid_t child = fork();
	if (child < 0) throw std::runtime_error("there is no other process");
	if (child == 0) {
		close(ends[0]);
		std::FILE* const told = fdopen(ends[1], "w");
		// The figure comes first because a name may hold blanks: the reader takes the rest of the
		// line, up to 199 characters, as the name.
		for (const auto& [name, figure] : work()) std::fprintf(told, "%.9g %s\n", figure, name.c_str());
		std::fflush(told);
		_exit(0); // what the game would still tidy up belongs to no figure
	}
	// As long as this end is open here, the reading below would not see the end of the pipe.
	close(ends[1]);
	Figures figures;
	std::FILE* const heard = fdopen(ends[0], "r");
	char name[200];
	for (double figure = 0; std::fscanf(heard, "%lf %199[^\n]", &figure, name) == 2;) figures[name] = figure;
	std::fclose(heard);
	int status = 0;
	// Waiting comes after reading, since a child that fills the pipe stops until somebody reads.
	// The status is also not 0 if a signal ended it.
	waitpid(child, &status, 0);
	if (status != 0) throw std::runtime_error("a process ended before it had all its figures");
	return figures;
}

void limit(const std::string& what, double ratio, const std::string& other, double most) {
	char line[200];
	std::snprintf(line, sizeof line, "%-58s %5.2f times %s, of %.2f at most", what.c_str(), ratio, other.c_str(), most);
	std::puts(line);
	if (ratio > most) s_exceeded.emplace_back(line);
}

bool areLimitsKept() {
	if (!s_exceeded.empty()) std::puts("\nToo much:");
	for (const std::string& line : s_exceeded) std::puts(line.c_str());
	return s_exceeded.empty();
}
