#pragma once

#include "engine/interface/Label.h"
#include "frame/menus/Menu.h"

// The way to VIP days, in three steps: reach the first level, take the free days, buy more.
class VIP_TicketMenu : public Menu {
public:
	void Show() override;
	void FreeTicketButton();

private:
	Ref<Object> m_reachVIPMenu, m_claimFreeTicketsMenu, m_shopItemMenu;
	Ref<Label> m_reachVIPtext;

	FIELDS(VIP_TicketMenu, m_reachVIPMenu, m_claimFreeTicketsMenu, m_shopItemMenu, m_reachVIPtext)
	OPERATIONS(VIP_TicketMenu, FreeTicketButton)
};
