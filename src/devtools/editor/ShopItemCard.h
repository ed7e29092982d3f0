#pragma once

#include "devtools/editor/Unlockable.h"
#include "engine/interface/Label.h"

// An Unlockable in one of the save editor's two lists.
class ShopItemCard : public Component {
public:
	void Initialize(const Unlockable& item);
	// Claims it, or withdraws it.
	void TogglePart(bool add);
	void TryOut();

private:
	Ref<Label> m_nameText, m_descriptionText;
	Ref<Object> m_addButton, m_removeButton, m_previewButton;

	Unlockable m_item;

	FIELDS(ShopItemCard, m_nameText, m_descriptionText, m_addButton, m_removeButton, m_previewButton)
	OPERATIONS(ShopItemCard, TogglePart, TryOut)
};
