#include "hall/MainUI.h"

#include "frame/screens/ScreenStack.h"

LISTED(MainUI)

void MainUI::created() { ScreenStack::instance().OnChanged.add(this, &MainUI::followStack); }

void MainUI::followStack() {
	if (!isOpen() || m_isAway == ScreenStack::instance().hidesMainScreen()) return;
	m_isAway = !m_isAway;
	for (const Ref<AnchoredMoveTween>& tween : m_moveTweens) m_isAway ? tween->PlayFlipped() : tween->Play();
}
