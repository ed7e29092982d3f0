#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "hall/market/Exchange.h"

class Animator;
class Button;
class FlyingReward;
class ProgressBar;
class RowList;
class Slider;

// An amount of one of the market's goods: a choice with what the player has of it, or one side of an exchange.
class MarketGood : public Component {
public:
	void show(RewardEnum good, int amount);
	void setSelected(bool selected);
	// The amount turns red.
	void setLacking(bool lacking);

private:
	Ref<Image> m_icon, m_background;
	Ref<Label> m_amount;

	FIELDS(MarketGood, m_icon, m_background, m_amount)
};

// The market's window. The player chooses two goods and an amount; while that exchange runs, it shows the wait.
class MaterialConverter : public Window {
public:
	// With the id of the action, for missions: the goods were claimed.
	static inline Event<std::string> OnExchangeCompleted;

	// Proposes metal for wood. After an exchange, its goods stay chosen.
	void Show() override;

	// Choosing the good of the other side moves that side on to the next good.
	void setFromMaterial(RewardEnum good);
	void setToMaterial(RewardEnum good);
	void addButton();
	void subButton();
	void startExchange();
	// Ends the wait at once.
	void endExchange();
	void claimButton();

private:
	void created() override;
	void choose(RewardEnum& side, RewardEnum& otherSide, RewardEnum good);
	void onSliderChange(float steps);
	void tick();

	void updateDisplay();
	void showChoice();
	void showGoods(RowList& list, RewardEnum chosen, void (MaterialConverter::*pressed)(RewardEnum));
	void showOffer();
	void showRunning();
	void fitPanel();

	Ref<Object> m_panel;
	float m_waitingHeight = 0; // of the panel while an exchange runs that has no button
	float m_fullHeight = 0;
	Ref<Object> m_chooseParent, m_exParent;
	Ref<RowList> m_leftButtons, m_rightButtons;
	Ref<MarketGood> m_from, m_to, m_exFrom, m_exTo;
	Ref<Label> m_timeText, m_hintText;
	Ref<Slider> m_slider;
	Ref<Button> m_addButton, m_subtractButton, m_startExchangeButton;
	Ref<Animator> m_hourglass;
	Ref<ProgressBar> m_timeLeftBar;
	Ref<Object> m_claimButton, m_adsButton;
	Ref<FlyingReward> m_flyingReward;
	Ref<Sound> m_clickSound, m_claimSound, m_exchangeDoneSound;

	Exchange m_offer;
	bool m_wasDone = false; // at the last look, so that the end is heard once

	FIELDS(MaterialConverter, m_panel, m_waitingHeight, m_chooseParent, m_exParent, m_leftButtons, m_rightButtons,
	       m_from, m_to, m_exFrom, m_exTo, m_timeText, m_hintText, m_slider, m_addButton, m_subtractButton,
	       m_startExchangeButton, m_hourglass, m_timeLeftBar, m_claimButton, m_adsButton, m_flyingReward, m_clickSound,
	       m_claimSound, m_exchangeDoneSound)
	OPERATIONS(MaterialConverter, addButton, subButton, startExchange, claimButton)
};
