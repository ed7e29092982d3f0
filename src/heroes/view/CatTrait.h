#pragma once

#include "engine/interface/Image.h"
#include "frame/tooltips/TooltipTrigger.h"
#include "heroes/definitions/Trait.h"

// A hero's trait on its card, which tells what it does when it is tapped.
class CatTrait : public Component {
public:
	// The trait is grey while the hero has yet to earn it.
	void show(const Trait& trait, bool isEarned);
	void setColor(Color color) { m_traitImage->setColor(color); }

private:
	Ref<Image> m_traitImage;
	Ref<TooltipTrigger> m_tooltipTrigger;

	FIELDS(CatTrait, m_traitImage, m_tooltipTrigger)
};
