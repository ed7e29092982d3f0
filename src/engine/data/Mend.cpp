#include "engine/data/Mend.h"

#include <limits>

// Goes on in the widest gap between the ids. In any game that was really played, that gap follows the highest one.
void Mend::nextId(int& counter, std::vector<int> usedIds, int firstId) {
	std::erase_if(usedIds, [firstId](int id) { return id < firstId; });
	usedIds.push_back(firstId - 1);
	std::ranges::sort(usedIds);
	if (counter > usedIds.back() && counter <= mostCounted) return;

	usedIds.push_back(std::numeric_limits<int>::max());
	std::int64_t widest = 1;
	for (std::size_t i = 0; i + 1 < usedIds.size(); ++i) {
		const std::int64_t gap = std::int64_t{usedIds[i + 1]} - usedIds[i];
		if (gap <= widest) continue;
		widest = gap;
		counter = usedIds[i] + 1;
	}
}
