#pragma once

#include "engine/interface/Label.h"
#include "events/butterfly/ButterflyListCat.h"

#include <optional>

class ButterflyPopup;
class PopupFlowManager;
class WorldPlayerCat;

// Lets the day's visitor walk in the hall until midnight, or until the player has what it sells. A hero also introduces
// itself once at the start of play, to who can pay for it.
class ButterflySystemManager : public Component {
	void created() override;
	void started() override;
	void ShowInPopupFlow();
	void PopupFlowCallback();

	void expectVisitor();
	void addVisitor();
	void addCatInWorld();
	void addFakePlayerCatInWorld();
	void makeVisitorOf(Ref<Object> figure, Ref<Label> name);
	Ref<ButterflyPopup> ShowPopupDisplay();
	void timerTick();
	void boughtFromVisitor();
	void removeCatInWorld();

	Ref<PopupFlowManager> m_popupFlowManager;
	Ref<Object> m_glowEffect; // a template, which also takes the taps
	Ref<WorldPlayerCat> m_worldPlayerCatPrefab;

	std::optional<ButterflyListCat> m_visitor;
	DateTime m_leavingTime;
	Ref<Object> m_figure, m_glow;
	Ref<Label> m_catNameText;
	Ref<ButterflyPopup> m_currentPopup;

	FIELDS(ButterflySystemManager, m_popupFlowManager, m_glowEffect, m_worldPlayerCatPrefab)
};
