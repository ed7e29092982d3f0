#pragma once

#include "engine/data/Fields.h"

#include <algorithm>

// The last few texts, oldest first: a new one pushes out what no longer fits.
class FixedSizeQueue {
public:
	explicit FixedSizeQueue(int size) : m_size(size) {}

	int Size() const { return m_size; }

	// A document may hold more than fits; the queue then loses up to two for each new one.
	void Enqueue(std::string entry) {
		_list.push_back(std::move(entry));
		const int surplus = static_cast<int>(_list.size()) - m_size;
		_list.erase(_list.begin(), _list.begin() + std::clamp(surplus, 0, 2));
	}

	void clear() { _list.clear(); }

	auto begin() const { return _list.begin(); }
	auto end() const { return _list.end(); }

private:
	std::vector<std::string> _list;
	int m_size;

	FIELDS(FixedSizeQueue, _list)
};
