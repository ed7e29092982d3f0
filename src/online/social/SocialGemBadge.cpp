/*
 * Adds up the gems still to be had from four networks, again after each opened page and when the
 * player binding fires. With two of them unpaid it shows 10.
 */
#include "online/social/SocialGemBadge.h"

#include "core/Player.h"
#include "online/social/OpenSocialPages.h"

LISTED(SocialGemBadge)

void SocialGemBadge::started() {
	OpenSocialPages::OnOpened.add(this, &SocialGemBadge::checkGem);
	Player::bind(this, &SocialGemBadge::checkGem);
}

// The fifth network pays too, but is not counted here.
void SocialGemBadge::checkGem() {
	int gems = 0;
	for (const char* page : {"FB", "TWITTER", "INSTAGRAM", "DISCORD"}) {
		if (OpenSocialPages::paysGems(page)) gems += OpenSocialPages::gemsForAVisit;
	}
	m_GemsMain->setActive(gems > 0);
	m_mainText->setText(joined(gems));
}
