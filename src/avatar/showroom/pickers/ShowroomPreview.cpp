/*
 * Clears whatever was drawn before, then draws the new choice by its kind. Stickers and texts
 * appear at once, while speakers and backgrounds are loaded by tasks that the next show() stops.
 */
#include "avatar/showroom/pickers/ShowroomPreview.h"

#include "core/ZevUtil.h"
#include "heroes/CatTypeDatabase.h"
#include "shop/ShopItem.h"

LISTED(ShowroomPreview)

void ShowroomPreview::show(const ShowroomChoice& choice) {
	stopTasks(); // what was on its way for the thing before
	::destroyNow(m_prefabInstance);
	m_decalImage->setEnabled(false);
	m_scenery->setActive(false);
	m_speaker->object()->setActive(false);
	// The variant holds pointers to records, and the record's type picks the draw() overload.
	std::visit([this](const auto* record) { draw(*record); }, choice);
}

// value() throws if the settings know nothing sold under this id.
void ShowroomPreview::show(const ShopItem& item) { show(ShowroomSettings::instance().soldAs(item.id()).value()); }

void ShowroomPreview::draw(const ShowroomDecal& decal) {
	m_decalImage->setSprite(decal.sprite);
	m_decalImage->setEnabled(true);
}

void ShowroomPreview::draw(const ShowroomText& text) {
	m_prefabInstance = copy(text.textPrefab->object(), object());
	const Vec2 room = object()->size(), size = m_prefabInstance->size();
	constexpr float stillReadable = 0.34f;
	// Fits the text into the rectangle, but not below the readable size: 400 by 100 in a room of
	// 100 by 50 would need 0.25, gets 0.34, and sticks out at 136 wide.
	const float scale = std::max(stillReadable, std::min(room.x / size.x, room.y / size.y));
	m_prefabInstance->setLocalScale({scale, scale, 1});
	m_prefabInstance->setLocalPosition({});
}

void ShowroomPreview::draw(const ShowroomDialogSpeaker& speaker) {
	// asHead is copied, as the callback may run after draw() has returned.
	const auto arrived = [this, asHead = speaker.croppable](Ref<DialogSpeaker> loaded) { drawSpeaker(loaded, asHead); };
	start(DialogSpeaker::load(speaker.speakerId, {this, arrived}));
}

void ShowroomPreview::draw(const ShowroomBackground& background) {
	m_scenery->setActive(true);
	const Ref<Image> picture = m_scenery->findBelow<Image>();
	picture->setEnabled(false); // until it is there
	start(ZevUtil::LoadBattleBackgroundAndSetImage(CatTypeDatabase::instance().BattleBackroundsBundle.bundle, picture,
	                                               background.bundleId));
}

void ShowroomPreview::drawSpeaker(Ref<DialogSpeaker> speaker, bool asHead) {
	constexpr auto expression = CutsceneLine::SpeakerExpression::Happy;
	// A croppable speaker appears as a head in the sticker's image, any other in the portrait.
	m_decalImage->setEnabled(asHead);
	m_decalImage->setSprite(speaker->GetExpression(expression));
	m_speaker->object()->setActive(!asHead);
	m_speaker->show(speaker, expression);
}
