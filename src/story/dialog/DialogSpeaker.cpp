#include "story/dialog/DialogSpeaker.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "heroes/CatTypeDatabase.h"

LISTED(DialogSpeaker)

std::string DialogSpeaker::assetName(CutsceneLine::CutsceneSpeaker speaker) {
	return "DialogSpeaker_" + enumText(speaker);
}

Task DialogSpeaker::load(std::string assetName, Action<Ref<DialogSpeaker>> loaded) {
	return ZevUtil::LoadAssetFromBundle<DialogSpeaker>(CatTypeDatabase::instance().CutsceneSpriteBundle.bundle,
	                                                   std::move(loaded), std::move(assetName));
}

Ref<DialogSpeaker> DialogSpeaker::asDressedToday() {
	if (m_looks.empty()) return this;
	Ref<CatData> hero; // of several, the one of the highest rank
	for (const Ref<CatData>& cat : Player::instance().cats.getAllCats()) {
		if (ZevUtil::getStartString(cat->catTypeID) != m_hero) continue;
		if (!hero || cat->Evolution() > hero->Evolution()) hero = cat;
	}
	if (!hero) return this;
	const auto look = std::ranges::find(m_looks, hero->getOutfit(), &HeroLook::m_outfit);
	return look == m_looks.end() ? Ref<DialogSpeaker>(this) : look->m_speaker;
}

Ref<Sprite> DialogSpeaker::GetExpression(CutsceneLine::SpeakerExpression expression) const {
	if (headExpressions.empty()) return {};
	const auto head = std::ranges::find(headExpressions, expression, &DialogSpeakerHead::expression);
	return (head != headExpressions.end() ? *head : headExpressions.front()).headSprite;
}
