#pragma once

#include "tests/play/Play.h"

// Sits through the rewarded ad that was just asked for, and takes its reward.
inline void watchAd(Play& play) {
	play.waitFor("AdScreen/Collect");
	play.tap("AdScreen/Collect");
	play.wait(0.1);
}
