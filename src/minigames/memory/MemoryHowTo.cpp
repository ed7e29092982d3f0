/*
 * Fills the memory game's help with example portraits and with the limits for moves and time. The
 * limits are written from the settings whenever the popup opens.
 */
#include "minigames/memory/MemoryHowTo.h"

#include "core/texts/ReadXML.h"
#include "minigames/MinigameSettings.h"

LISTED(MemoryHowTo)

namespace {
void writeLimits(const std::vector<Ref<Label>>& labels, const std::vector<int>& limits, const std::string& unit) {
	// There must be one label more than limits, as the first limit is used twice: 30, 20 and 10
	// give ">30", "30", "20" and "10".
	labels.front()->setText(joined(">", limits.front(), unit));
	for (std::size_t i = 0; i < limits.size(); ++i) labels.at(i + 1)->setText(joined(limits[i], unit));
}
} // namespace

void MemoryHowTo::setExamples(Ref<Sprite> hero, Ref<Sprite> otherHero) {
	for (const Ref<Image>& image : m_howToCatImages) image->setSprite(hero);
	// Replaces the last image only, so the examples show equal portraits and one that differs.
	m_howToCatImages.back()->setSprite(otherHero);
}

void MemoryHowTo::opened() {
	const MinigameSettings& settings = MinigameSettings::instance();
	writeLimits(m_howtoMoveTier, settings.m_memoryMoveTier, "");
	writeLimits(m_howtoTimeTier, settings.m_memoryTimeTier, ReadXML::getString(ReadXML::Game, "game_second"));
}
