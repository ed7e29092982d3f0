#pragma once

#include "avatar/showroom/ShowroomCatController.h"
#include "avatar/showroom/ShowroomObject.h"
#include "avatar/showroom/ShowroomSettings.h"
#include "heroes/CatData.h"

class Cat;
class SpriteRenderer;

// A hero or the avatar on the stage, in one of the poses.
class ShowroomFigure : public ShowroomObject {
public:
	// Shows a copy of the hero, so that nothing done here reaches the roster.
	void showHero(CatData& hero);
	void showAvatar();
	// The copy; empty for the avatar.
	Ref<CatData> catData() const { return m_catData.get(); }
	// Puts on the look that the copy has now, and keeps all else.
	void changeCatOutfit();

	std::vector<const ShowroomPose*> poses() const;
	int poseIndex() const { return m_poseIndex; }
	// Plays it from its start.
	void changePose(int index);
	Ref<ShowroomCatController> catController;

	bool hasShadow() const;
	void setShadow(bool shown);

	bool isDecal() const override { return false; }
	void takeAfter(const ShowroomObject& original) override;

private:
	// What a new rig takes over from another.
	struct Bearing {
		int poseIndex;
		bool isPlaying, hasShadow;
		float frame;
	};

	Bearing bearing() const;
	void takeOn(const Bearing& bearing);
	void buildHero();
	void settle(Ref<Object> rig, Ref<SpriteRenderer> shadow);

	Ref<Object> m_holder; // of the rig
	Ref<Object> m_avatarPrefab;

	std::unique_ptr<CatData> m_catData;
	Ref<Cat> m_cat;
	Ref<SpriteRenderer> m_shadow;
	std::string m_wornOutfit;
	int m_poseIndex = 0;

	FIELDS(ShowroomFigure, m_holder, m_avatarPrefab)
};
