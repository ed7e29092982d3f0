#pragma once

#include "avatar/CustomizePart.h"
#include "avatar/PlayerCatLooks.h"
#include "engine/draw/SortingGroup.h"
#include "heroes/view/CatAnimationState.h"

class ShowroomCatController;

// The player's avatar as it is seen everywhere: a hero's standing figure that wears six parts. A part arrives a few
// frames after it is asked for, also while the figure is hidden; of several of one kind the last one counts.
class PlayerCat : public Component {
public:
	// The hair is a tail that takes the place of the base's own; the grip is a paw in front of the weapon.
	struct PlayerCatLimbs : CatAnimationState::Limbs {
		Ref<SpriteRenderer> hair, earFrontExtra, upwardsEarFront, upwardsEarBack, grip;

		FIELDS(PlayerCatLimbs, hair, earFrontExtra, upwardsEarFront, upwardsEarBack, grip)
	};

	// What it wears.
	void setSavedCat();
	void SetCatFromIds(const std::string& faceId, const std::string& baseId, const std::string& itemId,
	                   const std::string& outfitId, const std::string& tailId, const std::string& weaponId);
	void setPart(const std::string& id, CustomizePart kind); // a base comes with its tail
	void setFace(const std::string& faceID);
	void setBase(const std::string& baseID);
	void setTail(const std::string& tailID);
	void setItemGear(const std::string& itemID);
	void setOutfitGear(const std::string& outfitID);
	void setWeapon(const std::string& weaponID);
	void removeGear();
	// The name of the weapon's own ultimate, if it has one.
	const std::string& CatUltimate() const { return m_ultimate; }

	// One part with the player's own face, base and tail.
	void tryoutPart(CustomizePart kind, const std::string& partID);
	// The same with the part grey or not, and the rest of the cat. All later parts arrive in these shades too.
	void tryoutFadedPart(CustomizePart kind, const std::string& partID, bool fade, bool fadeOther);

	// How it moves, and its kitten with it.
	void setStanding();
	void setWalking();
	void setRunning();
	void setKittenState(const std::string& state);

	// The ears are up by the player's choice, or because the base or the outfit leaves none.
	void EarToggle() { EarToggle(!m_earToggle); }
	void EarToggle(bool earSet);
	bool IsEarUpwards() const { return EarsForced() || m_earToggle; }
	bool EarsForced() const { return m_skinEarForce || m_outfitEarForce; }
	Event<> OnEarsForcedChanged; // may have, as a base or an outfit has arrived

	// Among the heroes of the hall.
	void setCatLayer();

	Ref<Animator> m_animator;
	PlayerCatLimbs m_limbs;
	Ref<SpriteRenderer> m_shadow;
	Ref<SortingGroup> m_sortingGroup;
	Ref<ShowroomCatController> m_kittenController; // while its item is a kitten

	// What it takes on when it starts, and with each part.
	SortingLayer m_sortingLayer = SortingLayer::CatLayer1;
	RenderLayer m_overrideNormalLayer = RenderLayer::WorldCat;
	bool m_shopMask = false; // shows only within a mask, as in a shop's window

private:
	void created() override;
	void started() override;
	void lateUpdate() override;

	template<class Look> void load(CustomizePart kind, const std::string& id, void (PlayerCat::*wear)(Ref<Look>));
	void setSavedBody();
	void cancelLoad(CustomizePart kind);
	void wearFace(Ref<PlayerCatFace> face);
	void wearBase(Ref<PlayerCatBase> base);
	void wearTail(Ref<PlayerCatHair> tail);
	void wearItem(Ref<PlayerCatSpecialItem> item);
	void wearOutfit(Ref<PlayerCatOutfit> outfit);
	void wearWeapon(Ref<PlayerCatWeapon> weapon);

	void put(Ref<Sprite> sprite, Ref<SpriteRenderer> limb, bool gray) const;
	Ref<Object> createEquipment(Ref<Template> gear, Ref<Object> limb, bool gray);
	void createKitten(const std::string& typeId);
	void takeOnLayers(Object& part) const;
	void SetEar();

	Ref<Material> orgMaterial, grayMaterial;
	bool useGrayFaceMaterial = false, useGrayBaseMaterial = false, useGrayEquipmentMaterial = false;
	bool m_earToggle = false, m_skinEarForce = false, m_outfitEarForce = false;
	std::string m_ultimate;
	std::string m_kittenPose = "Idle";
	Ref<Object> m_eyesGear, m_weapon, m_itemGear;
	std::vector<Ref<Object>> m_outfitGear;
	std::array<Ref<RunningTask>, static_cast<std::size_t>(CustomizePart::SIZE)> m_loading; // by kind

	FIELDS(PlayerCat, m_animator, m_limbs, m_shadow, m_sortingGroup, m_sortingLayer, m_overrideNormalLayer, m_shopMask,
	       orgMaterial, grayMaterial)
};
