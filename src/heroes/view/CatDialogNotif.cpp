#include "heroes/view/CatDialogNotif.h"

#include "engine/draw/Camera.h"
#include "engine/scene/World.h"

LISTED(CatDialogNotif)

void CatDialogNotif::showDialog(const std::string& text) {
	for (const Ref<CatDialogNotif>& other : World::findAll<CatDialogNotif>()) {
		if (other != this) other->fallSilent(); // their words would cover each other
	}
	m_text->setText(text);
	m_animator->setTrigger("show");
}

void CatDialogNotif::fallSilent() {
	if (isSpeaking()) m_animator->play("Silent");
}

// It goes up with the speaker's hops, or it would hide their ears.
void CatDialogNotif::lateUpdate() {
	if (!isSpeaking()) return;
	float hop = 0;
	for (const Ref<Object>& figure : m_figures) {
		if (figure->shown()) hop = std::max(figure->localPosition().y, 0.0f);
	}
	const Vec3 place = object()->localPosition();
	object()->setLocalPosition({place.x, m_height + hop, place.z});
	turnToTheMiddle(); // the speaker may be carried to the edge
}

// Before the buttons at the right edge of the screen it grows to the left, as its own mirror image.
void CatDialogNotif::turnToTheMiddle() {
	constexpr float reach = 4; // of the bubble and the buttons, in units of the world
	const Ref<Camera> camera = Camera::main();
	const bool isAtTheEdge = camera && object()->parent()->position().x + reach > camera->sight().right();
	const float side = isAtTheEdge ? -1 : 1;
	const Vec3 scale = object()->localScale(), place = object()->localPosition();
	object()->setLocalScale({side * std::abs(scale.x), scale.y, scale.z});
	object()->setLocalPosition({side * std::abs(place.x), place.y, place.z});
	m_text->object()->setLocalScale({side, 1, 1});
}
