#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// The rules of the memory game: a pair, a miss, and the moves and seconds that each shield takes.
class MemoryHowTo : public Window {
public:
	void setExamples(Ref<Sprite> hero, Ref<Sprite> otherHero);

private:
	void opened() override;

	std::vector<Ref<Image>> m_howToCatImages;                 // the last one is the odd one out
	std::vector<Ref<Label>> m_howtoMoveTier, m_howtoTimeTier; // by shield, from the plainest

	FIELDS(MemoryHowTo, m_howToCatImages, m_howtoMoveTier, m_howtoTimeTier)
};
