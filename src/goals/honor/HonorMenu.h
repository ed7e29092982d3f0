#pragma once

#include "engine/interface/Label.h"
#include "frame/menus/MenuPanel.h"

class CountdownLabel;
class MarkedProgressBar;
class RowList;
class ShopItem;

// The window of the honor missions and the honor shop. It opens on the tab at which the player left it.
class HonorMenu : public MenuPanel {
public:
	using MenuPanel::Show;
	void Show(bool showTab) override;

private:
	void created() override;
	void tabShown(int tab);
	void refresh();

	void SetupMissions();
	void SetupMissionBar();
	void showProgress();
	void SetupShop();
	void OnDisplayCaseClicked(Ref<ShopItem> item);

	Ref<Label> m_honorAmountText;
	Ref<RowList> m_missionHolder, m_displayCaseHolder;
	Ref<MarkedProgressBar> m_missionProgressBar;
	Ref<CountdownLabel> m_timeResetText;
	Ref<Sprite> m_honorIcon;

	FIELDS(HonorMenu, m_honorAmountText, m_missionHolder, m_displayCaseHolder, m_missionProgressBar, m_timeResetText,
	       m_honorIcon)
};
