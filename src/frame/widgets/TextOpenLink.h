#pragma once

#include "engine/interface/Label.h"
#include "engine/interface/PointerTarget.h"

// Opens the links of its object's label in the player's browser.
class TextOpenLink : public PointerTarget {
public:
	void clicked(Vec2 point) override;

protected:
	virtual void OpenLink(const std::string& link);

private:
	void created() override { find<Label>()->setTakesTaps(true); }

	FIELDS(TextOpenLink)
};
