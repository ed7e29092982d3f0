/*
 * Opens the scene of the book and keeps the mark and the count on its entrance current. Once bound
 * to the player, it refreshes both at once and again whenever a cat is collected.
 */
#include "heroes/book/LoadCatDex.h"

#include "core/Player.h"
#include "core/ZevUtil.h"

LISTED(LoadCatDex)

void LoadCatDex::OpenDex() { ZevUtil::LoadScene("CatDexScene"); }

void LoadCatDex::started() { Player::bind(this, &LoadCatDex::bindToPlayer); }

void LoadCatDex::bindToPlayer() {
	Player::instance().cats.OnCatCollected.add(this, &LoadCatDex::CatCollected);
	// The event tells only of later cats, so the present state is drawn here.
	checkIfShowNotif();
}

void LoadCatDex::checkIfShowNotif() {
	m_notif->setActive(!Player::instance().notifManager.getNewCats().empty());
	m_catAmount->setText(joined(ZevUtil::getCollectedUniqueCats(), "/", ZevUtil::getTotalCats()));
}
