#pragma once

#include "story/tutorial/guides/TutorialMissionGuide.h"

class ShopItem;

// A step that is taken when something is bought or put into the kettle, by whatever way and however early.
class TutorialMissionCallbackGuide : public TutorialMissionGuide {
public:
	CLASS_ENUM(CallbackType, ShopItem, StartAlchemyCrafting)

private:
	void started() override;
	void redeemed(Ref<::ShopItem> item);
	void happened(const std::string& id);

	CallbackType m_callbackType = CallbackType::ShopItem;
	std::string m_callbackKey; // the item's id or the formula's name

	FIELDS(TutorialMissionCallbackGuide, m_callbackType, m_callbackKey)
};
