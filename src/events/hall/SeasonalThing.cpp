/*
 * Runs EventCheck at creation and then on each timer tick.
 */
#include "events/hall/SeasonalThing.h"

#include "core/ExternalTimer.h"

LISTED(SeasonalThing)

void SeasonalThing::created() {
	ExternalTimer::OnTimerTick.add(this, &SeasonalThing::EventCheck);
	EventCheck();
}
