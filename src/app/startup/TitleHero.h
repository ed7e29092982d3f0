#pragma once

#include "heroes/definitions/CatSpritePack.h"

// One of those who wait before the gate on the title.
class TitleHero : public Component {
	void started() override;

	Ref<CatSpritePack> m_look;

	FIELDS(TitleHero, m_look)
};
