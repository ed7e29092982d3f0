#pragma once

#include "engine/scene/Component.h"

// Hides its object from all who don't play in English, such as a picture with words on it.
class DisableIncorrectLangObjects : public Component {
private:
	void created() override;

	FIELDS(DisableIncorrectLangObjects)
};
