#pragma once

#include "engine/assets/Template.h"

// One step of a dialog: somebody speaks, comes, moves or goes, or an effect plays.
struct CutsceneLine {
	CLASS_ENUM(LineMode, Line, Movement, PlayParticle, Leave, Appear, RemoveParticle, CustomEvent, PlayAnimator,
	           RemoveAnimator, SetTrigger, TriggerEquipment)
	CLASS_ENUM(MovementMode, Free, TalkPosition, Offscreen, Hide, Far)
	CLASS_ENUM(SpeakerExpression, Neutral, Happy, Questioning, Mocking, Angry, Sad, Scared, ToPlayer, Blush, Hurt, SIZE)
	CLASS_ENUM(SpeakerPosition, ALowerLeft, SLowerRight, QUpperLeft, WUpperRight)
	CLASS_ENUM(BubblePosition, Upper, Lower)
	// Empty is a voice without a figure; NONE stands for a place where nobody is.
	CLASS_ENUM(CutsceneSpeaker, Lyra, Ken, Poppy, Poof, Gideon, Finn, Sif, Mhumi, Poppy_noAxe, Francis, GoodGideon,
	           Donna, Fiona, Lancelot, Dina, Benji, Anubis, Will, Cordelia, Clarice, Dante, Wolfgang, WereWolfgang,
	           Tiffany, Grethel, TalkingSign, Cookie, Willow, Temara, Theodore, Brittney, Fleur, Beatrice, Guard, Rex,
	           Vincent, Silver, Houston, Freckles, Dorian, LyraFighter, KenMage, PoppyRogue, PoofDM, Cadence, Umi, Ben,
	           Uno, Zwei, Trois, SquirrelBros, Miriam, Cozmo, Jin, Billie, Rocsha, Cezar, Neira, CatAgent,
	           FrecklesStripped, BenStripped, MiriamStripped, CatAgentKen = 64, FrecklesKindleStripped, FrecklesKindle,
	           Kindle, Empty = 998, NONE)

	bool isOnTheRight() const {
		return speakerID == SpeakerPosition::SLowerRight || speakerID == SpeakerPosition::WUpperRight;
	}
	bool isAbove() const { return speakerID >= SpeakerPosition::QUpperLeft; }

	LineMode m_lineMode = LineMode::Line;
	MovementMode m_moveMode = MovementMode::Free; // where a move ends, or where an effect is put
	bool prevSpeakerLeave = false;                // before the step
	bool makeCharacterTransition = true;          // whoever has the place leaves it first
	CutsceneSpeaker speaker = CutsceneSpeaker::Lyra;
	SpeakerExpression expression = SpeakerExpression::Neutral;
	SpeakerPosition speakerID = SpeakerPosition::ALowerLeft;
	BubblePosition bubble = BubblePosition::Upper;
	std::string lineString; // id of the text in the dialog's sheet

	// Moves.
	float m_xMovement = 0; // the share of the screen's width at which a free move ends
	float m_moveTime = 1;
	bool m_lerp = false; // each frame covers m_lerpScale of the way that is left, whatever m_moveTime says
	float m_lerpScale = 0.5f;

	// Effects.
	Ref<Template> m_particleSystem; // with particles or an animator
	Vec2 m_particlePosition;        // in shares of the screen
	float m_particleDuration = 0;
	bool m_keep = false;      // until a later step removes it by its id
	std::string m_particleID; // of a kept effect, or of a piece of equipment
	std::string m_extraID;    // the trigger to set

	bool m_waitToFinish = false;
	bool m_instantDisappear = false; // the place is cleared after the step
	float m_waitTime = 0;            // seconds to linger after moving or leaving

	FIELDS(CutsceneLine, m_lineMode, m_moveMode, prevSpeakerLeave, makeCharacterTransition, speaker, expression,
	       speakerID, bubble, lineString, m_xMovement, m_moveTime, m_lerp, m_lerpScale, m_particleSystem,
	       m_particlePosition, m_particleDuration, m_keep, m_particleID, m_extraID, m_waitToFinish, m_instantDisappear,
	       m_waitTime)
};
