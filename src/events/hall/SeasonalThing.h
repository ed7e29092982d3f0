#pragma once

#include "engine/scene/Object.h"

// Something that depends on the date. It looks at its start and then each second, so that midnight may pass while the
// player watches. Its own object stays active, and it switches those below.
class SeasonalThing : public Component {
protected:
	virtual void EventCheck() = 0;

private:
	void created() override;

	FIELDS(SeasonalThing)
};
