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

		virtual ~Limbs() = default;
		// A figure with more limbs adds them at the end; the operations below then reach those too.
		virtual std::vector<Ref<SpriteRenderer>> getAllLimbs() const;
		Ref<SpriteRenderer> limb(CatLimb limb) const;

		// Each limb is drawn at this order plus the one that it has in its template.
		virtual void setDepth(int depth);
		virtual void setLayer(SortingLayer layer);
		// Whether they show only within a sprite mask.
		virtual void setMaskInteraction(bool masked);
		virtual void changeMaterial(Ref<Material> material);

	private:
		std::vector<Ref<SpriteRenderer>> presentLimbs() const;

		int m_depth = 0;

		FIELDS(Limbs, body, sittingBody, head, earFront, earBack, whiskers, eyes, mouth, FrontLeg_Front, FrontLeg_Back,
		       BackLeg_Front, Backleg_Back, tail, sittingTail, moustache, m_depth)
	};
	Limbs limbs;
	Ref<Animator> animator;

	void AssignSpritepack(Ref<CatSpritePack> pack);
	void setDepth(int depth) { limbs.setDepth(depth); }
	void setLayer(SortingLayer layer) { limbs.setLayer(layer); }
	void setMaskableLimbs(bool masked) { limbs.setMaskInteraction(masked); }
	void changeMaterial(Ref<Material> material) { limbs.changeMaterial(material); }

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
