#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// Sets the lowest and the highest level of the quests to come. Until the player has set one, the highest follows the
// best hero by itself.
class PreferredLevel : public Window {
public:
	void Show() override;

	// One level up, or with -1 down, as far as the other bound and the best hero allow.
	void changeMin(int step);
	void changeMax(int step);

private:
	void calculateMinMaxLevel();
	bool allows(int min, int max) const;
	void choose(int min, int max);
	void refresh();

	Ref<Label> m_minLvlText, m_maxLvlText;
	Ref<Button> m_minLeftButton, m_minRightButton, m_maxLeftButton, m_maxRightButton;
	Ref<Sound> m_clickSound;

	int m_maxLevel = 1; // of the best hero

	FIELDS(PreferredLevel, m_minLvlText, m_maxLvlText, m_minLeftButton, m_minRightButton, m_maxLeftButton,
	       m_maxRightButton, m_clickSound)
	OPERATIONS(PreferredLevel, changeMin, changeMax)
};
