#pragma once

#include "tests/play/Play.h"

// Pays gold, gems or a ticket in the purchase popup that was just opened.
inline void payInPopup(Play& play) {
	play.wait(0.4);
	play.tap("Offer/Buy");
	play.tap("Offer/Buy");
}

inline void sayYesToTheStore(Play& play) {
	play.wait(0.4);
	play.tap("StoreSheet/Panel/Yes");
	play.wait(0.2);
}

// Goes on from the cheer for a purchase.
inline void endTheCheer(Play& play) {
	play.wait(0.7);
	play.tap("PopupPurchaseCompleteDefault/Around");
}

// Opens the box that has just appeared, and puts it away.
inline void unpackBox(Play& play, std::string_view picture = "") {
	play.wait(1);
	play.tap("Around");
	play.wait(1.5);
	if (!picture.empty()) play.picture(picture);
	play.tap("Around");
	play.wait(0.5);
}

// The same for something to wear, whose picture comes first.
inline void unpackOutfit(Play& play, std::string_view picture = "") {
	unpackBox(play);
	play.wait(0.5);
	if (!picture.empty()) play.picture(picture);
	play.tap("Around");
	play.wait(0.5);
}
