#pragma once

#include "frame/menus/MenuPanel.h"

class MenuTab;
class OutfitBoxMenu;

// The shop for what the main shop's grid doesn't hold. Each of its tabs is a menu with rules of its own.
class ExclusiveShop : public MenuPanel {
public:
	CLASS_ENUM(ExclusiveTab, NONE, OutfitBoxTab, SubscriptionTab, ArtifactTab, LimitedPacksTab, ChallengeTab)

	using MenuPanel::Show;
	void Show(bool showTab) override;
	// A tab that this shop doesn't have leaves the counter empty.
	void ShowTabFromEnum(ExclusiveTab tabType);
	// The way out for the player.
	void Leave();

private:
	void created() override;
	Ref<MenuTab> tabOf(ExclusiveTab tabType) const;
	void tabShown(int tab);
	void markShards();

	Ref<MenuTab> m_ofBoxTab, m_subscriptionsTab, m_butterflyTab, m_limitedPacksTab, m_celebTab;
	Ref<OutfitBoxMenu> m_ofBoxMenu;
	Ref<Object> m_outfitboxNotif, m_purse;

	FIELDS(ExclusiveShop, m_ofBoxTab, m_subscriptionsTab, m_butterflyTab, m_limitedPacksTab, m_celebTab, m_ofBoxMenu,
	       m_outfitboxNotif, m_purse)
	OPERATIONS(ExclusiveShop, Leave)
};
