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

// Opens the box that has just appeared, looks at all that comes out, and puts it away.
inline void unpackBox(Play& play, std::string_view picture = "") {
	constexpr int mostTaps = 5; // a hero may step out of a second box
	play.wait(1);
	for (int taps = 0; taps < mostTaps && play.sees("Around"); ++taps) {
		play.tap("Around");
		play.wait(1.5);
		if (!picture.empty() && play.sees("Around")) play.picture(picture);
	}
}
