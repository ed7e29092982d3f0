#pragma once

#include "engine/interface/Label.h"

// Says on a button of the hall how many gems wait behind it on the social pages.
class SocialGemBadge : public Component {
private:
	void started() override;
	void checkGem();

	Ref<Object> m_GemsMain;
	Ref<Label> m_mainText;

	FIELDS(SocialGemBadge, m_GemsMain, m_mainText)
};
