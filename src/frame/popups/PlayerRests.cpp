#include "frame/popups/PlayerRests.h"

#include "engine/application/Input.h"
#include "engine/scene/Time.h"
#include "frame/screens/ScreenStack.h"

PlayerRests::PlayerRests() : m_since(Time::unscaledNow()) {}

bool PlayerRests::operator()() {
	constexpr double moment = 1;
	const bool isBusy = Input::held() || Input::released() || !Input::strokes().empty();
	if (isBusy || !ScreenStack::instance().isBaseOnTop()) m_since = Time::unscaledNow();
	return Time::unscaledNow() - m_since >= moment;
}
