#pragma once

#include "avatar/showroom/ShowroomFigure.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "frame/screens/Window.h"

class CaptureScreenshot;
class DialogSpeaker;
class IndexButton;
class ShowroomCatSelectButton;
class ShowroomObjectControlPanel;

// The showroom's screen: a stage with a background, the things on it, and the one of them that is selected. Whatever
// is placed comes to lie in front and is selected.
class ShowroomManager : public Window {
public:
	// Placing. The avatar is there at most once: asking again selects it.
	void addCat(CatData& hero, ShowroomCatSelectButton& selectButton);
	void setupPlayerCat();
	void openDecalSelectPopup();
	void decalSelectCallback(const ShowroomChoice& choice);
	bool canDuplicate(const ShowroomObject& original) const;
	void duplicate(Ref<ShowroomObject> original);
	void destroyTarget(Ref<ShowroomObject> target);

	// From back to front.
	std::vector<Ref<ShowroomObject>> getAllObjects() const;
	Ref<ShowroomObject> target() const { return m_target; }
	void setNewTarget(Ref<ShowroomObject> target);
	void removeTarget() { setNewTarget({}); }
	// To a point of the world, as far as the stage and the thing allow.
	void moveTarget(Vec2 wanted);
	// Shows the stage's state on all buttons and controls, after any change.
	void refresh();

	// From 0 for its left edge to 1 for its right.
	void scrollBackground(float progress);
	void takeScreenshot();
	void exitScene();

private:
	void started() override;

	void add(const ShowroomDecal& decal);
	void add(const ShowroomText& text);
	void add(const ShowroomDialogSpeaker& speaker) { start(addDialogSpeaker(speaker)); }
	void add(const ShowroomBackground& background);
	Task addDialogSpeaker(ShowroomDialogSpeaker speaker);
	template<class Kind> Ref<Kind> place(Ref<Object> prefab) const;
	void present(Ref<ShowroomObject> thing);

	int decalCount() const;
	bool hasReachedDecalLimit() const { return decalCount() >= m_decalLimit; }
	Ref<ShowroomCatSelectButton> getFreeCatSelectButton() const;

	void setBackgrounds();
	void changeBackground(int index);

	Ref<Object> m_things; // the parent of all that is placed
	Ref<Object> m_figurePrefab, m_decalPrefab, m_speakerPrefab;
	int m_decalLimit = 15;
	Ref<ShowroomObjectControlPanel> m_controlPanel;
	std::vector<Ref<ShowroomCatSelectButton>> m_catButtons;
	Ref<Button> m_decalButton;
	Ref<Label> m_decalCount;
	Ref<Image> m_background;
	Ref<Slider> m_backgroundSlider;
	Ref<IndexButton> m_backgroundPager;
	Ref<CaptureScreenshot> m_viewport;
	Ref<Sound> m_placeSound;

	Ref<ShowroomObject> m_target;
	Ref<ShowroomFigure> m_playerCatObject;
	std::vector<const ShowroomBackground*> m_currentBackgrounds;
	Ref<RunningTask> m_loadingBackground;

	FIELDS(ShowroomManager, m_things, m_figurePrefab, m_decalPrefab, m_speakerPrefab, m_decalLimit, m_controlPanel,
	       m_catButtons, m_decalButton, m_decalCount, m_background, m_backgroundSlider, m_backgroundPager, m_viewport,
	       m_placeSound)
	OPERATIONS(ShowroomManager, setupPlayerCat, openDecalSelectPopup, scrollBackground, takeScreenshot, exitScene)
};
