/*
 * Lays a shade with a window over one thing, and turns taps on the shade into clicks for the
 * tutorial. cutOutObject fits the window to the thing; clicked goes by the fade type, which
 * decides whether a tap must fall within that window or may land anywhere.
 */
#include "story/tutorial/overlay/CutOutControl.h"

#include "core/Player.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Interface.h"
#include "engine/interface/Raycaster.h"
#include "frame/tooltips/AreaOf.h"

LISTED(CutOutControl)
LISTED(eventCatcher)

void CutOutControl::cutOutObject(Ref<Object> obj) {
	object()->setActive(true);
	const Rect area = areaOf(*obj, *object());
	m_window->setAnchoredPosition(area.centre());
	m_window->setSize(area.size());
}

bool CutOutControl::isInsideCutout(Vec2 pos) const {
	return m_window->rect().contains(m_window->placement().inverse().apply(Camera::main()->screenToWorld(pos)));
}

void eventCatcher::clicked(Vec2 point) {
	TutorialManager& tutorial = Player::instance().tutManager;
	if (tutorial.m_preBlock) return;
	if (tutorial.getFadeType() == FadeType::CutOut)
		cutOut(point);
	else if (tutorial.getFadeType() == FadeType::Clickable)
		tutorial.playerClick();
}

void eventCatcher::cutOut(Vec2 point) {
	if (!m_cutout->isInsideCutout(point)) return;
	TutorialManager& tutorial = Player::instance().tutManager;
	tutorial.playerClick();
	tutorial.HideFade();
	// Cast only after HideFade, since the tap is meant for what lies behind the shade.
	const std::vector<Ref<RectGraphic>> behind = Raycaster::hits(point);
	if (!behind.empty()) Interface::tap(behind.front()->object(), point);
}
