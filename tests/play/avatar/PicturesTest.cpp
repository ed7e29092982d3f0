/*
 * Takes pictures of the hall, the avatar, a new hero and the profile, and judges them by the
 * files, the clipboard text and the log they leave. The first play saves into the player's own
 * gallery and must spare what lies there. The others read screenshots at fixed paths, where a
 * later picture takes the place of an earlier one.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/application/Platform.h"
#include "engine/draw/Picture.h"
#include "services/AnalyticsFile.h"
#include "services/GameAnalyticsManager.h"
#include "shop/ShopDatabase.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

namespace fs = std::filesystem;

PLAY(KeepsPicturesOfTheHallAndOverwritesNone) {
	play.setDate(DateTime(2027, 3, 10, 12));
	enterHallAfterLessons(play);
	const fs::path home = Files::dataFolder(), gallery = home / "Meine Bilder";
	// The gallery's place is told by this file, and its name holds a space, so a path cut off at
	// the space would miss it.
	Files::write(home / ".config/user-dirs.dirs", "XDG_PICTURES_DIR=\"$HOME/Meine Bilder\"\n");
	// The name for this day is taken, so the new picture has to move on to "(2)".
	Files::write(gallery / "Tarnwick 2027-03-10.png", "the player's own");
	play.tap("Talk/Photo");
	play.wait(0.4);
	play.picture("picture-hall");
	play.tap("Panel/Save");
	play.wait(0.4);
	play.picture("picture-saved");
	EXPECT_EQ(Files::read(gallery / "Tarnwick 2027-03-10.png"), "the player's own");
	const Picture kept = Picture::load(gallery / "Tarnwick 2027-03-10 (2).png");
	ASSERT_EQ(kept.width(), 1920);
	EXPECT_GT(kept.at(1846, 30).b, 150) << "sky, where the button of the settings is";
	play.press(Key::Escape);

	fs::remove_all(gallery);
	// A plain file now stands where the folder was, so saving has to fail. The error is announced
	// before the tap that causes it.
	Files::write(gallery, "no folder");
	play.expectError("Not a directory");
	play.tap("Talk/Photo");
	play.wait(0.4);
	play.tap("Panel/Save");
	play.wait(0.4);
	EXPECT_EQ(play.label("GlobalErrorTooltipManager"), "The picture could not be saved.");
	EXPECT_TRUE(play.sees("Panel/Save")) << "to try again";
}

PLAY(SharesPicturesOfTheAvatarAndOfANewHero) {
	const fs::path shared = ZevUtil::getScreenShotPath("fh_Screenshot.png");
	play.open("CreateCatScene");
	// The braces must reach the shared text unchanged; filling in placeholders a second time would
	// spoil them.
	Player::instance().m_playerCatManager.m_playerCatName = "{0} Tom";
	play.wait(0.3);
	play.tap("Tools/Photo");
	play.wait(0.6);
	play.picture("picture-avatar");
	play.tap("Panel/Share");
	EXPECT_EQ(Platform::clipboard(), "Check out the captain of my camp, {0} Tom!");
	EXPECT_TRUE(play.logged("opening ~/" + shared.filename().native()));
	EXPECT_EQ(Picture::load(shared).height(), 900);

	enterHallAfterLessons(play);
	ShopDatabase::GetItemByID("contract.novice")->Redeem();
	play.wait(2);
	play.tap("Around");
	play.waitFor("NoviceBox/Photo");
	play.wait(1);
	play.picture("picture-box");
	play.tap("NoviceBox/Photo");
	play.wait(0.4);
	play.picture("picture-hero");
	AnalyticsFile::setConsent(true);
	GameAnalyticsManager::Init("", false);
	play.tap("Panel/Share");
	const std::string noted = Files::read(AnalyticsFile::path()).value_or("");
	EXPECT_NE(noted.find("Share:Cat:PreviewPicture"), noted.npos);
	EXPECT_TRUE(Platform::clipboard().ends_with("#tarnwick"));
	EXPECT_EQ(Picture::load(shared).height(), 800);
}

PLAY(ThePageOfANewPlayerBringsThePortrait) {
	enterHallAfterLessons(play);
	play.tap("Player/Profile");
	play.wait(2);
	play.picture("profile-portrait");
	const fs::path portrait = ZevUtil::getScreenShotPath("fh_ProfileScreenshot.png");
	EXPECT_EQ(Picture::load(portrait).width(), 320);

	play.press(Key::Escape);
	play.wait(1);
	// The file exists but is no picture, so its presence alone mustn't count as a finished
	// portrait.
	Files::write(portrait, "damaged");
	play.tap("Player/Profile");
	play.wait(2);
	EXPECT_EQ(Picture::load(portrait).width(), 320) << "it is taken anew";
}
