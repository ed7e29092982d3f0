/*
 * Builds a speaker's asset name, loads the asset by name from the cutscene bundle, and picks the
 * head sprite for an expression.
 */
#include "story/dialog/DialogSpeaker.h"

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

Ref<Sprite> DialogSpeaker::GetExpression(CutsceneLine::SpeakerExpression expression) const {
	// This must come first, because the fallback below takes front(), which an empty list does not
	// have.
	if (headExpressions.empty()) return {};
	const auto head = std::ranges::find(headExpressions, expression, &DialogSpeakerHead::expression);
	return (head != headExpressions.end() ? *head : headExpressions.front()).headSprite;
}
