#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Object.h"

// A button that is there only while it has something to offer. It looks each second, and whenever a window opens or
// closes. Its object must be active at first, or it never learns when to appear.
class OfferButton : public Component {
public:
	void refresh();
	// When the offer ends; one that has no end never does.
	virtual DateTime offeredUntil() const { return DateTime::max(); }

protected:
	void created() override;
	virtual bool isOffered() const = 0;
	// Brings its words and marks up to date, while it is offered.
	virtual void showOffer() {}

	FIELDS(OfferButton)
};
