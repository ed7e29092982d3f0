/*
 * Adds up frame times as LifeBench's Counter does, so both sides do equal arithmetic.
 */
#include "bench/Plain.h"

#include "engine/scene/Time.h"

namespace {
struct Adding : Plain {
	void update() override { total += Time::frame(); }
	double total = 0;
};
} // namespace

std::unique_ptr<Plain> makePlain() { return std::make_unique<Adding>(); }
