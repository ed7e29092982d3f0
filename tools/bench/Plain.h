#pragma once

#include <memory>

// The least that can be updated. What its update does is out of the compiler's sight, so that calls of it stay calls.
struct Plain {
	virtual ~Plain() = default;
	virtual void update() = 0;
};
std::unique_ptr<Plain> makePlain();
