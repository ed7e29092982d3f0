#pragma once

#include "engine/scene/Object.h"

// The two arrows on a shop's screen that lead to the other shops, each with a mark when there is something new that
// way. They hide where there is no other shop.
class ShopManagerArrowButtons : public Component {
public:
	void ArrowButton(bool add);

private:
	void enabled() override;
	void UpdateNotif();

	Ref<Object> m_leftArrowButton, m_rightArrowButton;
	Ref<Object> m_leftArrowNotif, m_rightArrowNotif;

	FIELDS(ShopManagerArrowButtons, m_leftArrowButton, m_rightArrowButton, m_leftArrowNotif, m_rightArrowNotif)
	OPERATIONS(ShopManagerArrowButtons, ArrowButton)
};
