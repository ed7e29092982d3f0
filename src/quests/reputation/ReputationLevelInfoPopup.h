#pragma once

#include "core/garrison/Guild.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

// Lists what a guild's chests may hold, a row for each level that adds something, the highest first.
class ReputationLevelInfoPopup : public Window {
public:
	using Window::Show;
	void Show(Guild guild);

private:
	Ref<Label> m_title, m_levelText;
	Ref<RowList> m_rewardHolders;

	FIELDS(ReputationLevelInfoPopup, m_title, m_levelText, m_rewardHolders)
};
