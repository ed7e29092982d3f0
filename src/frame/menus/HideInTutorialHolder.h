#pragma once

#include "engine/scene/Object.h"

// Keeps things out of sight until the first lessons are over.
class HideInTutorialHolder : public Component {
public:
	void ShowHiddenObjects();

private:
	void created() override;
	void bindToPlayer();

	std::vector<Ref<Object>> m_objectsToHide;

	FIELDS(HideInTutorialHolder, m_objectsToHide)
	OPERATIONS(HideInTutorialHolder, ShowHiddenObjects)
};
