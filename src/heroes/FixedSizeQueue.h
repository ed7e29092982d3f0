#pragma once

#include "engine/data/Fields.h"

// The last few texts, oldest first: a new one pushes out what no longer fits.
class FixedSizeQueue {
public:
	explicit FixedSizeQueue(int size) : m_size(size) {}

	void Enqueue(std::string entry) {
		_list.push_back(std::move(entry));
		if (std::ssize(_list) > m_size) _list.erase(_list.begin(), _list.end() - m_size);
	}
	void clear() { _list.clear(); }

	auto begin() const { return _list.begin(); }
	auto end() const { return _list.end(); }

private:
	std::vector<std::string> _list;
	int m_size;

	FIELDS(FixedSizeQueue, _list)
};
