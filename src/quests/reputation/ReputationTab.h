#pragma once

#include "engine/base/Curve.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "frame/menus/Menu.h"
#include "frame/sound/Sound.h"
#include "quests/reputation/GuildStanding.h"

class CountdownLabel;
class ErrorTooltip;

// The page of one guild: its leader, its tokens, its bar, and one green button that does whatever comes next.
class ReputationTab : public Menu {
public:
	void Show() override;

	void GreenButtonPressed();
	void giveFreeReward();
	void openInfo();

	// "Level 3", as the guild shows it.
	static std::string getLevelText(Guild guild);

private:
	GuildStanding standing() const { return GuildStanding(m_guild); }
	void UpdateTab();
	void showTokens();
	void showStep();
	void updateExpText();
	void updateGuildLeaderQuote();
	float expShare() const;
	void TurnInTokens();
	void complain(const char* textId);
	Task FlyToBar();
	Task FillBar();

	Guild m_guild = Guild::NONE;
	Ref<Slider> m_expBar;
	Ref<Label> m_expText, m_tokenText, m_boughtTokensDisplayText, m_levelText, m_guildLeaderText, m_greenButtonText;
	Ref<Button> m_greenButton;
	Ref<Image> m_buttonImage;
	Ref<Sprite> m_goOnSprite, m_hurrySprite; // the latter is for gems
	Ref<Object> m_buttonGems;       // on the green button in place of its text, while the chest is being opened
	Ref<CountdownLabel> m_timeText; // beside the gem
	Ref<Object> m_freeTokensButton; // may be unset
	Ref<ErrorTooltip> m_errorBubble;

	// How tokens become experience: a spark flies from them to the bar, which flashes while it fills.
	Ref<ParticleSystem> m_xpFillParticle, m_levelUpParticle;
	Ref<Object> m_xpParticleStart, m_xpParticleEnd;
	Ref<Image> m_flash;
	Curve m_expGainSpeed, m_xpColorCurve;
	Ref<Sound> m_clickSound, m_turnInSound, m_levelUpSound, m_claimSound;

	FIELDS(ReputationTab, m_guild, m_expBar, m_expText, m_tokenText, m_boughtTokensDisplayText, m_levelText,
	       m_guildLeaderText, m_greenButtonText, m_greenButton, m_buttonImage, m_goOnSprite, m_hurrySprite,
	       m_buttonGems, m_timeText, m_freeTokensButton, m_errorBubble, m_xpFillParticle, m_levelUpParticle,
	       m_xpParticleStart, m_xpParticleEnd, m_flash, m_expGainSpeed, m_xpColorCurve, m_clickSound, m_turnInSound,
	       m_levelUpSound, m_claimSound)
	OPERATIONS(ReputationTab, GreenButtonPressed, giveFreeReward, openInfo)
};
