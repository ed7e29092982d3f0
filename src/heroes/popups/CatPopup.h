#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class CatType;
class LookDisplay;

// A close look at a hero that a reward or an offer would bring. Faded says that the player doesn't have it yet.
class CatPopup : public Window {
public:
	// Stays closed for a hero that this version of the game doesn't know.
	void ShowFromCatTypeId(const std::string& catTypeId, bool isFaded);
	void ShowFromCatType(Ref<CatType> type, bool isFaded);
	void ShowFromPackID(Ref<CatType> type, const std::string& packID, bool isFaded);

private:
	void closed() override;

	Ref<LookDisplay> m_look;
	Ref<Label> m_catName;

	FIELDS(CatPopup, m_look, m_catName)
};
