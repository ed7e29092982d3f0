#pragma once

#include "avatar/CustomizePart.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

class PlayerCat;
class ScrollView;
struct PlayerCatPart;

// A part of the avatar in the catalogue, with its kind.
using KindAndPart = std::pair<CustomizePart, const PlayerCatPart*>;

// Lists what each level of the garrison adds to the avatar's wardrobe, and opens at the next level that adds anything.
class LevelUpRewardPopup : public Window {
public:
	void Show() override;
	// What the garrison has of the experience that its next level takes: "1 200/5 000".
	static std::string experience();

private:
	Ref<RowList> m_cards;
	Ref<ScrollView> m_scrollView;
	Ref<Label> m_levelText, m_experienceText;
	Ref<Slider> m_xpBar;

	FIELDS(LevelUpRewardPopup, m_cards, m_scrollView, m_levelText, m_experienceText, m_xpBar)
};

// One level with its parts: faded until it is reached, ticked from then on.
class LevelUpRewardPopupCard : public Component {
public:
	void Setup(int lvl, const std::vector<KindAndPart>& parts);

private:
	Ref<Label> m_levelText;
	Ref<Object> m_checkmark, m_fadeOverlayImg;
	Ref<RowList> m_children;

	FIELDS(LevelUpRewardPopupCard, m_levelText, m_checkmark, m_fadeOverlayImg, m_children)
};

// One part on a card: a small avatar that wears it, and the icon of its kind.
class LevelUpRewardPopupImage : public Component {
public:
	void Init(const KindAndPart& part);
	void ShowItemPopup();

private:
	Ref<Image> image;
	Ref<PlayerCat> m_playerCat;

	KindAndPart m_part;

	FIELDS(LevelUpRewardPopupImage, image, m_playerCat)
	OPERATIONS(LevelUpRewardPopupImage, ShowItemPopup)
};
