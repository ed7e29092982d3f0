/*
 * Brings the day's visitor into the yard, opens its window and sends it away again. created()
 * chooses the visitor, so that the popup flow can already offer it; started() puts its figure into
 * the hall and begins the ticks. From then on timerTick() compares the clock with m_leavingTime
 * and replaces or removes the visitor. A purchase ends the visit for that day. m_visitor is the
 * state that the methods share: while it is empty, nobody is there and no window opens.
 */
#include "events/butterfly/ButterflySystemManager.h"

#include "avatar/PlayerCat.h"
#include "avatar/PlayerCatPart.h"
#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/markers/LocalPushManager.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Button.h"
#include "events/butterfly/ButterflyCalendar.h"
#include "events/butterfly/ButterflyCatPopup.h"
#include "events/butterfly/ButterflyPlayerItemPopup.h"
#include "frame/display/ColorManager.h"
#include "frame/popups/PopupFlowManager.h"
#include "hall/MainHall.h"
#include "heroes/life/CatGrip.h"
#include "heroes/life/WorldPlayerCat.h"
#include "heroes/view/Cat.h"

LISTED(ButterflySystemManager)

namespace {
// False for one whose own event sells it at that time, and for a part that the player has already.
bool hasWaresAt(const ButterflyListCat& visitor, DateTime date) {
	// The date is a parameter because the notice asks about noon of a later day, when another
	// event may be live than now.
	if (visitor.isCatEventLiveAtDate(date)) return false;
	return visitor.isHero() || (visitor.part() && !visitor.part()->isOwned());
}

std::optional<ButterflyListCat> todaysVisitor() {
	const Player& player = Player::instance();
	const DateTime now = ZevrinTimeWrapper::Now();
	// A purchase made today keeps the visitor away until midnight, also after a restart, since
	// m_boughtTime is in the player's data.
	if (player.tutManager.m_isTutorial || player.m_boughtTime.date() == now.date()) return {};
	const auto visitor = ButterflyCalendar::instance().visitorOn(now);
	return visitor && hasWaresAt(*visitor, now) ? visitor : std::nullopt;
}

void announceNextVisitor() {
	if (Player::instance().tutManager.m_isTutorial) return;
	const DateTime now = ZevrinTimeWrapper::Now();
	const auto next = ButterflyCalendar::instance().nextArrival(now);
	if (!next) return;
	const DateTime noon = next->day.addHours(12);
	// Just the next arrival is looked at. If it would have nothing to sell, the pending notice is
	// cancelled and no later visitor is announced in its place.
	if (!hasWaresAt(next->visitor, noon)) return LocalPushManager::Cancel(PushNotifEnum::ButterflyCats);
	const auto text = [](const char* id) { return ReadXML::getString(ReadXML::Game, id); };
	const std::string name = next->visitor.isHero() ? next->visitor.heroName() : text("notif_timewalker_pedlar");
	// The delay is in minutes: at 20:00 on the eve of the arrival it is 16 hours, or 960.
	LocalPushManager::Notification(PushNotifEnum::ButterflyCats, (noon - now).totalMinutes(),
	                               filled(text("notif_timewalker"), name));
}
} // namespace

void ButterflySystemManager::created() {
	m_popupFlowManager->AddListener(this, &ButterflySystemManager::ShowInPopupFlow);
	expectVisitor();
}

void ButterflySystemManager::started() {
	announceNextVisitor();
	if (m_visitor) addVisitor();
	ExternalTimer::OnTimerTick.add(this, &ButterflySystemManager::timerTick);
	timerTick();
}

void ButterflySystemManager::expectVisitor() {
	m_visitor = todaysVisitor();
	// The coming midnight. timerTick() also recognises a new day by it, so it is set even when
	// nobody comes.
	m_leavingTime = ZevrinTimeWrapper::Today().addDays(1);
}

// Offers a hero unasked, once, and only if the player can pay for it. The flow waits for
// NextPopup(), so the ways out of here either call it at once or leave it to the closing of the
// window.
void ButterflySystemManager::ShowInPopupFlow() {
	std::string& lastAnnounced = Player::instance().m_lastButterflyStringId;
	const bool isNews = m_visitor && m_visitor->isHero() && m_visitor->m_catTypeId != lastAnnounced;
	if (!isNews || !lazy<ButterflyCatPopup>()->canPay(*m_visitor)) return m_popupFlowManager->NextPopup(false);
	// Noted and saved before the window opens, so the same hero isn't announced again at the next
	// start. A hero that was too dear isn't noted and may still be announced later.
	lastAnnounced = m_visitor->m_catTypeId;
	Player::Save(false);
	const Ref<ButterflyPopup> popup = ShowPopupDisplay();
	// ShowPopupDisplay() may find that the visitor has just left.
	if (!popup) return m_popupFlowManager->NextPopup(false);
	popup->OnClosed.add(this, &ButterflySystemManager::PopupFlowCallback);
}

void ButterflySystemManager::PopupFlowCallback() { m_popupFlowManager->NextPopup(true); }

void ButterflySystemManager::addVisitor() { m_visitor->isHero() ? addCatInWorld() : addFakePlayerCatInWorld(); }

void ButterflySystemManager::addCatInWorld() {
	constexpr int idOfVisitors = -2;
	const Ref<Cat> cat = Cat::InstantiateFakeCat(m_visitor->hero());
	cat->catDataID = idOfVisitors;
	cat->object()->findBelow<CatGrip>()->object()->setActive(false); // a guest isn't picked up by the scruff
	MainHall::instance->AddFakeWorldCat(cat);
	// removeCatInWorld() merely tells a hero to leave; its figure is destroyed here, once the cat
	// reports its own end. The lambda holds the figure itself, as m_figure may belong to another
	// visitor by then.
	cat->OnDestroyCalled.add(this, [figure = cat->object()](int) { destroy(figure); });
	makeVisitorOf(cat->object(), cat->catName);
}

void ButterflySystemManager::addFakePlayerCatInWorld() {
	const Ref<MainHall> hall = MainHall::instance;
	const Ref<WorldPlayerCat> pedlar = copy(m_worldPlayerCatPrefab, hall->object());
	pedlar->m_mainhall = hall;
	pedlar->SpawnCat(false);
	pedlar->m_catName->setText("SELLOUT");

	PlayerCat& body = *pedlar->m_playerCat;
	// A plain body, on which the part for sale stands out. The part is put on afterwards, so that
	// these ids don't replace it. It can't be null, since hasWaresAt() refuses a visitor whose
	// part doesn't exist.
	body.SetCatFromIds("Standard01_Blue", "Plain_Gray", "item_empty", "outfit_empty", "Plain_Gray_regular",
	                   "weapon_empty");
	body.setPart(m_visitor->part()->stringID, m_visitor->partType());
	hall->AddToSortingGroup(body.m_sortingGroup);
	makeVisitorOf(pedlar->object(), pedlar->m_catName);
}

void ButterflySystemManager::makeVisitorOf(Ref<Object> figure, Ref<Label> name) {
	// Both kinds of visitor end up here, so that the tick and the removal can work on the same
	// figure, label and glow.
	m_figure = figure;
	m_catNameText = name;
	name->setEnabled(true);
	name->setColor(ColorManager::instance().GetColor("text_highlight_yellow"));
	m_glow = copy(m_glowEffect, figure);
	m_glow->findBelow<Button>()->OnClick.add(this, &ButterflySystemManager::ShowPopupDisplay);
}

Ref<ButterflyPopup> ButterflySystemManager::ShowPopupDisplay() {
	// Before the figure exists there is no label for the tick to write to, and the popup flow may
	// ask that early. The tick can also empty m_visitor, hence the check that follows.
	if (m_figure) timerTick(); // the butterfly's shop may have sold the same part a moment ago
	if (!m_visitor) return {};
	m_currentPopup = m_visitor->isHero() ? Ref<ButterflyPopup>(lazy<ButterflyCatPopup>().get())
	                                     : Ref<ButterflyPopup>(lazy<ButterflyPlayerItemPopup>().get());
	m_currentPopup->Show(*m_visitor, m_leavingTime, {this, &ButterflySystemManager::boughtFromVisitor});
	return m_currentPopup;
}

// The yard may stay open overnight, and the clock be set to another day. The notice at noon is only for who is there.
void ButterflySystemManager::timerTick() {
	const DateTime now = ZevrinTimeWrapper::Now();
	// On 17 January m_leavingTime is midnight of the 18th. Just after that midnight the right side
	// becomes the 19th, and the two differ. A clock that is set back is noticed in the same way.
	const bool isNewDay = m_leavingTime != now.date().addDays(1);
	const bool isLeaving = m_visitor && (isNewDay || !hasWaresAt(*m_visitor, now));
	// The old visitor goes before expectVisitor() overwrites m_visitor; a new day sends it away
	// even if it still has wares.
	if (isLeaving) removeCatInWorld();
	if (isNewDay) {
		expectVisitor();
		if (m_visitor) addVisitor();
	}
	// Only on a change, not at each tick, and only when nobody is there now.
	if (!m_visitor && (isNewDay || isLeaving)) announceNextVisitor();
	// A hero's name label serves as its countdown; the pedlar keeps the text that it was given.
	if (m_visitor && m_visitor->isHero()) m_catNameText->setText(ZevUtil::displayTimespan(m_leavingTime - now, true));
}

void ButterflySystemManager::boughtFromVisitor() {
	// Set and saved first, as todaysVisitor() relies on it to keep the visitor from coming back
	// today.
	Player::instance().m_boughtTime = ZevrinTimeWrapper::Now();
	Player::Save(false);
	removeCatInWorld();
	announceNextVisitor();
}

void ButterflySystemManager::removeCatInWorld() {
	// The popup works on its own copy in m_offer, so emptying this doesn't take the offer from
	// under it.
	m_visitor.reset();
	if (m_currentPopup && m_currentPopup->isOpen()) m_currentPopup->Hide();
	m_glow->setActive(false);
	m_catNameText->setEnabled(false);
	// A hero walks out by itself and is destroyed through OnDestroyCalled; the pedlar has no Cat
	// and is removed directly.
	if (const Ref<Cat> hero = m_figure->find<Cat>()) return hero->LeaveHall();
	m_figure->setActive(false);
	destroy(m_figure);
}
