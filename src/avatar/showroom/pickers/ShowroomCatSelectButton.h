#pragma once

#include "avatar/showroom/ShowroomFigure.h"
#include "engine/interface/Image.h"

class ShowroomManager;

// One of the places for heroes. An empty one asks for a hero, a taken one selects its hero on the stage.
class ShowroomCatSelectButton : public Component {
public:
	void onButtonClicked();

	// The place is free again when the figure is gone.
	void setCat(Ref<ShowroomFigure> figure) { m_showroomObject = figure; }
	bool isFree() const { return !m_showroomObject; }
	Vec2 placeOnStage() const { return m_placeOnStage; }
	void refresh();

private:
	ShowroomManager& manager() const;
	void selectPopupCallback(Ref<CatData> hero);

	Ref<Image> m_portraitImage;
	Ref<Object> m_addCatButton;
	Vec2 m_placeOnStage;

	Ref<ShowroomFigure> m_showroomObject;
	std::string m_shownOutfit;

	FIELDS(ShowroomCatSelectButton, m_portraitImage, m_addCatButton, m_placeOnStage)
	OPERATIONS(ShowroomCatSelectButton, onButtonClicked)
};
