#pragma once

#include "engine/animate/Animator.h"
#include "engine/draw/SpriteRenderer.h"
#include "heroes/definitions/CatSpritePack.h"

// One of a hero's two figures, standing or sitting: the limbs that wear the sprites of a look, and what moves them.
class CatAnimationState : public Component {
public:
	// A figure may lack any of them.
	struct Limbs {
		Ref<SpriteRenderer> body, sittingBody, head, earFront, earBack, whiskers, eyes, mouth, FrontLeg_Front,
		    FrontLeg_Back, BackLeg_Front, Backleg_Back, tail, sittingTail;
		Ref<Sprite> moustache; // in place of a look's own whiskers

		// Empty ones for those that it lacks.
		std::vector<Ref<SpriteRenderer>> getAllLimbs() const;
		Ref<SpriteRenderer> limb(CatLimb limb) const;
		void changeMaterial(Ref<Material> material);

		FIELDS(Limbs, body, sittingBody, head, earFront, earBack, whiskers, eyes, mouth, FrontLeg_Front, FrontLeg_Back,
		       BackLeg_Front, Backleg_Back, tail, sittingTail, moustache)
	};
	Limbs limbs;
	Ref<Animator> animator;

	void AssignSpritepack(Ref<CatSpritePack> pack);

	// Nothing happens before it wears anything.
	void setExpressionNeutral() { changeExpression("default"); }
	void setExpressionHappy() { changeExpression("happy"); }
	void setExpressionSad() { changeExpression("Sad"); }

private:
	void changeExpression(std::string_view id);

	Ref<CatSpritePack> m_spritePack;

	FIELDS(CatAnimationState, limbs, animator, m_spritePack)
	OPERATIONS(CatAnimationState, setExpressionNeutral, setExpressionHappy, setExpressionSad)
};
