#pragma once

#include "engine/assets/TextId.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Task.h"
#include "story/dialog/CutsceneLine.h"

// How a character looks in dialogs: a body, a head for each expression, and what it holds.
class DialogSpeaker : public Asset {
public:
	struct DialogSpeakerHead {
		CutsceneLine::SpeakerExpression expression = CutsceneLine::SpeakerExpression::Neutral;
		Ref<Sprite> headSprite;

		FIELDS(DialogSpeakerHead, expression, headSprite)
	};

	// "DialogSpeaker_Lyra"
	static std::string assetName(CutsceneLine::CutsceneSpeaker speaker);
	// Fetches one from the stories' bundle. When it can't be had, the task ends without a call.
	static Task load(std::string assetName, Action<Ref<DialogSpeaker>> loaded);

	// The first head stands in for an expression that it lacks. None where it has no head.
	Ref<Sprite> GetExpression(CutsceneLine::SpeakerExpression expression) const;

	TextId m_title; // on its speech bubble
	std::vector<DialogSpeakerHead> headExpressions;
	Ref<Sprite> bodySprite;
	Vec2 headPosition, bodyPosition; // of their middles, from between the feet
	Vec2 headSize, bodySize;
	std::vector<Ref<Template>> speakerEquipment; // each with a DialogSpeakerEquipment

	FIELDS(DialogSpeaker, m_title, headExpressions, bodySprite, headPosition, bodyPosition, headSize, bodySize,
	       speakerEquipment)
};
