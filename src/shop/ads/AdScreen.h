#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "frame/screens/Window.h"
#include "services/ads/AdUnit.h"

// A notice on the garrison's board.
struct Announcement {
	Ref<Sprite> picture;
	TextId title, text, signature;

	FIELDS(Announcement, picture, title, text, signature)
};

// Shows an announcement as an ad, over everything and from one scene into the next. The player can leave at any moment,
// but a reward is only earned after a few seconds.
class AdScreen : public Window {
public:
	static void Present(Ref<AdUnit> unit, int clip);
	void Hide() override;

private:
	void pinUp(const Announcement& announcement);
	// The game's time may stand still, so all that moves is moved from here.
	void update() override;
	void showProgress();
	bool isWatched() const { return m_elapsed >= m_seconds; }

	std::vector<Announcement> m_announcements;
	double m_seconds = 6;
	Ref<Image> m_picture;
	Ref<Label> m_title, m_text, m_signature, m_timeLeft;
	Ref<Slider> m_progress;
	Ref<Object> m_waiting, m_collect, m_continue; // one of the three shows
	Ref<Sound> m_earnedSound;

	Ref<AdUnit> m_unit;
	double m_elapsed = 0;

	FIELDS(AdScreen, m_announcements, m_seconds, m_picture, m_title, m_text, m_signature, m_timeLeft, m_progress,
	       m_waiting, m_collect, m_continue, m_earnedSound)
};
