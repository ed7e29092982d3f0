#pragma once

#include "engine/interface/Label.h"
#include "frame/tweens/Tween.h"
#include "story/replay/EventQuestGroup.h"

// One of the bundles in which a story is sold: its price, or the mark that the player has it.
class EventBundleButton : public Component {
public:
	// Hidden for a story that lacks this bundle, and for one that isn't on sale.
	void UpdateButton(const EventQuestGroup& story, bool isOnSale);
	// The mark pops up.
	void celebrate() { m_checkMark->Play(); }

	EventQuestGroup::ReplayBundle m_bundleType{};

private:
	Ref<Tween> m_checkMark;
	Ref<Object> m_buyButton;
	Ref<Label> m_price;

	FIELDS(EventBundleButton, m_bundleType, m_checkMark, m_buyButton, m_price)
};
