#pragma once

#include "engine/scene/Component.h"

class RowList;

// A button in the avatar's editor for each part that the live event shows off. Like the editor's own lists, they
// stay as they were when it opened.
class PlayerItemEventGameObject : public Component {
	void started() override;

	Ref<RowList> m_buttonHolder;

	FIELDS(PlayerItemEventGameObject, m_buttonHolder)
};
