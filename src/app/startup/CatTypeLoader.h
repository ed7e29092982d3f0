#pragma once

#include "engine/scene/Component.h"

class Loader;

// Reads which heroes there are while the player looks at the title.
class CatTypeLoader : public Component {
public:
	void startLoadingAsync() { start(loadCats()); }

private:
	Task loadCats();

	Ref<Loader> m_loader;

	FIELDS(CatTypeLoader, m_loader)
};
