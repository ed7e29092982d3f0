/*
 * Uses its object's name as the page key for opening, for the gem mark and for visibility; a page
 * without an address hides the button.
 */
#include "online/social/SocialPageButton.h"

#include "online/social/OpenSocialPages.h"

LISTED(SocialPageButton)

void SocialPageButton::created() {
	OpenSocialPages::OnOpened.add(this, &SocialPageButton::showGems);
	showGems();
	object()->setActive(OpenSocialPages::hasAddress(object()->name()));
}

void SocialPageButton::Open() { OpenSocialPages::open(object()->name()); }

void SocialPageButton::showGems() { m_gems->setActive(OpenSocialPages::paysGems(object()->name())); }
