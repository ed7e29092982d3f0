#pragma once

#include "engine/draw/SortingGroup.h"
#include "heroes/view/CatAnimationState.h"

class CatData;
class CatDialogNotif;
class CatOutfit;
class CatType;
class Label;
class MainHall;
namespace FSM {
class StateMachine;
}

// A hero as it is seen everywhere: in the hall, on cards, in battle. Of its two figures, one standing and one sitting,
// one shows. Both wear the sprites of a look, which arrive some time after they are asked for.
class Cat : public Component {
public:
	// For a hall, in which it goes about by itself: one of the player's heroes, or a visitor.
	static Ref<Cat> Instantiate(Ref<CatData> data);
	static Ref<Cat> InstantiateFakeCat(Ref<CatType> type);
	// One of the player's heroes that stays where it is put.
	static Ref<Cat> InstantiateNoBehaviour(Ref<CatData> data);
	// Without any sprites yet.
	static Ref<Cat> InstantiateCatPrefab(Ref<CatData> data);
	static Ref<Cat> InstantiateCatPrefab(Ref<CatType> type);
	static Ref<Cat> InstantiateCatPrefab(Ref<CatOutfit> outfit);

	// The hero that the figure shows. Of several looks that it was asked to wear, it puts on the last.
	void setCat(Ref<CatData> data);
	void setCat(Ref<CatType> type);
	void setCat(Ref<CatSpritePack> pack);
	void setCatWithPack(const std::string& spritePackId);
	// Forgets the sprites that are still on their way, as when somebody else will bring them.
	void stopLoading();

	void setState(CatState state);
	void setDepth(int depth) { m_sortingGroup->setOrder(depth); }
	void setLayer(SortingLayer layer) { m_sortingGroup->setSortingLayer(layer); }
	void setMaterial(Ref<Material> material);
	void setCatParent(Ref<Object> parent);
	void setShadow(bool shown) { m_catShadow->setEnabled(shown); }
	void OversizeCat();
	void ResetSize();
	void StopParticles();

	// Says one of the lines of its look, if that has any.
	void sayAnything();
	// How a hero of the hall answers a tap: with a hop while it has loot to lose, else with a scratch.
	void CatClicked();
	void CatClickedWhenCantCollect();
	void CatJumpAnim() { currentState->animator->setTrigger("Jump"); }

	// Leaps out of the hall. The end of that animation asks whoever placed the hero to take it away.
	void LeaveHall();
	void DestroyThis() { OnDestroyCalled(catDataID); }
	Event<int> OnDestroyCalled;

	int catDataID = 0; // of the hero in the roster
	Ref<CatType> catType;
	Ref<CatOutfit> catOutfit;

	std::vector<Ref<CatAnimationState>> catStates; // by CatState
	Ref<CatAnimationState> currentState;
	Ref<SortingGroup> m_sortingGroup; // holds all that is drawn of it but the two that follow
	Ref<Label> catName;
	Ref<CatDialogNotif> m_catDialogNotif;
	Ref<SpriteRenderer> m_catShadow;

	// Only a hero of a hall has these.
	Ref<FSM::StateMachine> stateMachine;
	Ref<MainHall> m_mainhall;

	// What it takes on together with its sprites.
	Ref<Material> m_catMaterial;
	SortingLayer m_overrideLayer = SortingLayer::CatLayer1;
	RenderLayer m_overrideNormalLayer = RenderLayer::WorldCat;
	bool m_shopCat = false; // shows only within a mask, as in a shop's window
	bool m_oversized = false;

private:
	void bringToLife();
	void setCatSprites(Ref<CatSpritePack> pack);
	void hang(const CatGear& gear);
	static void recursiveSetLayer(const Object& above, RenderLayer layer);

	Ref<Object> m_touchBox; // where the pointer and the keys reach it; off outside of halls
	std::vector<Ref<Object>> gears;
	Ref<RunningTask> m_loading;

	FIELDS(Cat, catDataID, catType, catOutfit, catStates, currentState, m_sortingGroup, catName, m_catDialogNotif,
	       m_catShadow, m_catMaterial, m_overrideLayer, m_overrideNormalLayer, m_shopCat, m_touchBox, gears)
	OPERATIONS(Cat, DestroyThis)
};
