/*
 * Plays dialogs from assets and from scripts built on the spot, and reads them by taps, keys or
 * SkipLine. DialogControl types a line, shows GoOn when it is complete and moves on at the next
 * press, so the helpers wait for GoOn before they count a line as read. Other plays check what has
 * to wait for a talk to end, such as a level's prizes, a new hero or the next dialog. The last
 * ones run through the story and the events to see that each line fits and each speaker exists.
 */
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/StateManager.h"
#include "hall/screen/GarrisonLevelUp.h"
#include "quests/QuestType.h"
#include "quests/StoryQuestType.h"
#include "quests/tasks/Quest.h"
#include "story/dialog/DialogControl.h"
#include "tests/play/EnterHall.h"
#include "tests/play/Play.h"
#include "tests/quests/StartChapter.h"

#include <gtest/gtest.h>

namespace {
using Mode = CutsceneLine::LineMode;
using Who = CutsceneLine::CutsceneSpeaker;
using Where = CutsceneLine::SpeakerPosition;

void playScript(Ref<CutsceneDialog> script) { lazy<DialogControl>()->PlayDialog(script, true, false); }
Ref<CutsceneDialog> scriptNamed(std::string_view name) { return Assets::find<CutsceneDialog>(name); }

// The words are the same for each speaker, so the plays tell lines apart by the name plate or the
// place of the bubble.
CutsceneLine lineOf(Who speaker, Where place = Where::ALowerLeft) {
	return {.speaker = speaker, .speakerID = place, .lineString = "cold_wick_first_2"};
}

// A press before GoOn appears would only end the typing. The short wait afterwards lets the next
// line begin, so that the old GoOn isn't taken for the new one.
void readLine(Play& play) {
	play.waitFor("DialogControl/GoOn");
	play.press(Key::Space);
	play.wait(0.05);
}

void hurryThrough(Play& play) {
	// The bound makes a dialog that is stuck fail the play instead of holding it forever. The
	// ASSERT below leaves only this helper, and the play itself goes on.
	for (int taps = 0; taps < 400 && DialogControl::isRunning(); ++taps) play.tap("DialogControl");
	ASSERT_FALSE(DialogControl::isRunning());
}

// Shows the window of a new level once, to learn where its Claim button lies, and hides it again.
// The pointer stays there, so later presses without an aim land on the spot where prizes are
// taken.
void pointWherePrizesAreTaken(Play& play) {
	GarrisonLevelUp::DebugLevelUp();
	play.wait(0.5);
	play.pointAt("GarrisonLevelUp/Panel/Claim");
	lazy<GarrisonLevelUp>()->Hide();
}
} // namespace

PLAY(ReadsADialogTapByTap) {
	play.open("Game");
	int completed = 0;
	lazy<DialogControl>()->onDialogComplete.add([&completed] { ++completed; });
	playScript(scriptNamed("cold_wick_first"));
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Dialog);

	play.waitFor("LowerLeft/Upper/Words/Said");
	const Ref<Label> said = play.find("LowerLeft/Upper/Words/Said")->find<Label>();
	play.wait(0.5);
	EXPECT_LT(said->visibleCharacters(), 40);
	play.tap("DialogControl");
	play.wait(0.1);
	EXPECT_EQ(said->visibleCharacters(), TextLayout::all) << "the first tap ends the typing, not the line";
	EXPECT_TRUE(play.sees("DialogControl/GoOn"));
	play.picture("dialog-narrator");

	readLine(play);
	readLine(play);
	play.waitFor("DialogControl/GoOn");
	play.picture("dialog");
	EXPECT_EQ(play.label("LowerLeft/Upper/Words/Plate"), "Lyra");
	EXPECT_FALSE(play.sees("LowerRight/Upper"));
	EXPECT_LT(play.find("LowerRight/Figure/Portrait")->find<SpeakerPortrait>()->color().r, 0.5f)
	    << "who listens is dimmed";

	Player::instance().garrison.unclaimedLevels = 1;
	// A level gained during a talk must not even create its window. The count is then set back to
	// 0, so that the window doesn't follow the talk and the hall's state can be checked at the
	// end.
	GarrisonLevelUp::OnLevelUp();
	EXPECT_FALSE(lazy<GarrisonLevelUp>().ifMade());
	Player::instance().garrison.unclaimedLevels = 0;

	hurryThrough(play);
	EXPECT_EQ(completed, 1);
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Mainhall);
}

PLAY(ACalmHandIsAnsweredByWhatComesAfterATalkOrABox) {
	play.open("Game");
	pointWherePrizesAreTaken(play);
	int& levels = Player::instance().garrison.unclaimedLevels;
	for (const Key key : {Key::None, Key::Enter, Key::Space, Key::Escape}) {
		for (const double pause : {0.8, 1.2, 2.0}) {
			// Presses at an even pace until isDone and returns how many presses it took. If that
			// never happens it returns 100, which is above both limits below.
			const auto goOn = [&](const std::function<bool()>& isDone) {
				int presses = 0;
				for (; presses < 100 && !isDone(); ++presses) {
					// The pointer is pressed where it already is, whereas play.tap would aim at an
					// object. Key::None stands for the pointer here.
					key == Key::None ? Input::pressPointer() : Input::pressKey(key);
					key == Key::None ? Input::releasePointer() : Input::releaseKey(key);
					play.wait(pause);
				}
				return presses;
			};
			SCOPED_TRACE(joined(key, " each ", pause, " s"));
			levels = 1;
			playScript(scriptNamed("cold_wick_first"));
			goOn([] { return !DialogControl::isRunning(); });
			// The level's count drops to 0 when the prize is taken. A hand that goes on at its
			// pace after the talk must get there within two presses.
			EXPECT_LE(goOn([&] { return levels == 0; }), 2);
			play.wait(1);
			levels = 1;
			SpecialCatRewardManager::giveCat("CatBoxHero", "hero", "gaspard_common");
			// More presses are allowed than after a talk, because the box with the hero comes
			// first.
			EXPECT_LE(goOn([&] { return levels == 0; }), 6);
			play.wait(1);
		}
	}
}

PLAY(GoesOnFromOneDialogToTheNext) {
	play.open("Game");
	CutsceneDialog empty, second;
	second.lines = {lineOf(Who::Ken)};
	int completed = 0;
	// The third completion starts another dialog from within the handler, while the one before is
	// just ending.
	lazy<DialogControl>()->onDialogComplete.add([&] {
		if (++completed == 3) playScript(&second);
	});
	playScript({});
	// A missing script and one without lines both complete at once, which makes the count 2 before
	// anything is said.
	playScript(&empty);
	EXPECT_EQ(completed, 2) << "where nothing is said, nothing is waited for";
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Mainhall);

	// The hero is promised before the talk begins, and must wait for the second dialog too, since
	// that one starts before the first has let go.
	SpecialCatRewardManager::giveSpecialCat("CatBoxHero:hero:gaspard_common");
	const CatCollection& heroes = Player::instance().cats;
	playScript(scriptNamed("cold_wick_last"));
	while (completed < 3) readLine(play);
	play.waitFor("DialogControl/GoOn");
	EXPECT_FALSE(heroes.isCatCollected("gaspard_common")) << "nobody comes in while another still speaks";
	EXPECT_EQ(play.label("LowerLeft/Upper/Words/Plate"), "Ken");
	EXPECT_EQ(play.find("DialogControl/Effects")->childCount(), 0u) << "the first one's scenery went with it";
	readLine(play);
	EXPECT_EQ(completed, 4);
	EXPECT_TRUE(heroes.isCatCollected("gaspard_common"));
}

PLAY(AContinuedDialogIsHeardWhereTheLastOneFellSilent) {
	play.open("Game");
	CutsceneDialog first, second;
	first.lines = {lineOf(Who::Ken), lineOf(Who::Ken)};
	// The last line only moves a figure, so the first dialog ends in silence. The second one keeps
	// its speaker and must still open the bubble.
	first.lines[1].m_lineMode = Mode::Movement;
	second.keepPreviousSpeaker = true;
	second.lines = {lineOf(Who::Ken)};
	playScript(&first);
	readLine(play);
	play.waitUntil("the end", [] { return !DialogControl::isRunning(); });
	playScript(&second);
	play.waitFor("DialogControl/GoOn");
	EXPECT_TRUE(play.sees("LowerLeft/Upper/Words/Said"));
	readLine(play);
}

PLAY(HearsSpeakersWhoAreMissingOrHaveJustLeft) {
	play.open("Game");
	CutsceneDialog script;
	script.lines = {lineOf(Who::Ken), lineOf(Who::Ken), lineOf(Who::Kindle), lineOf(Who::Poppy, Where::WUpperRight)};
	// On the second line the speaker before leaves, but Ken is also the one who speaks it, so he
	// must be brought back. The first line has nobody before it who could leave.
	script.lines[0].prevSpeakerLeave = script.lines[1].prevSpeakerLeave = true;
	playScript(&script);

	readLine(play);
	play.waitFor("DialogControl/GoOn");
	EXPECT_TRUE(play.sees("LowerLeft/Upper/Words/Said"));
	EXPECT_GT(play.find("LowerLeft/Figure")->anchoredPosition().x, 0) << "who left comes back to speak";

	readLine(play);
	play.waitFor("DialogControl/GoOn");
	EXPECT_TRUE(play.sees("LowerLeft/Upper/Words/Said"));
	EXPECT_FALSE(play.sees("LowerLeft/Figure/Portrait/Body")) << "nobody else's portrait speaks for a missing one";

	readLine(play);
	play.waitFor("UpperRight/Lower/Words/Said");
	hurryThrough(play);
}

PLAY(KeepsAndRemovesADialogsEffects) {
	play.open("Game");
	const auto effect = [](Mode mode, const char* name, const char* id) {
		return CutsceneLine{.m_lineMode = mode,
		                    .m_particleSystem = name ? Assets::find<Template>(name) : Ref<Template>(),
		                    .m_keep = true,
		                    .m_particleID = id,
		                    .m_waitToFinish = true};
	};
	CutsceneDialog script;
	// Snow and petals share the id "sky", so the later takes the earlier one's place, and with the
	// lamp two effects remain. No effect here is called "nothing" or "axe", and the lamp is
	// removed twice; lines that find nothing to act on must not hold up the dialog.
	script.lines = {effect(Mode::PlayParticle, "DialogSnow", "sky"),  effect(Mode::PlayParticle, "DialogPetals", "sky"),
	                effect(Mode::PlayAnimator, "DialogGlow", "lamp"), effect(Mode::SetTrigger, nullptr, "nothing"),
	                effect(Mode::TriggerEquipment, nullptr, "axe"),   lineOf(Who::Lyra),
	                effect(Mode::RemoveParticle, nullptr, "sky"),     effect(Mode::RemoveAnimator, nullptr, "lamp"),
	                effect(Mode::RemoveAnimator, nullptr, "lamp"),    lineOf(Who::Lyra)};
	// Even as a CustomEvent, the last line must bring up GoOn and wait to be read.
	script.lines[9].m_lineMode = Mode::CustomEvent;
	playScript(&script);
	play.waitFor("DialogControl/GoOn");
	EXPECT_EQ(play.find("DialogControl/Effects")->childCount(), 2u) << "the petals took the snow's place";
	readLine(play);
	play.waitFor("DialogControl/GoOn");
	EXPECT_EQ(play.find("DialogControl/Effects")->childCount(), 0u);
	hurryThrough(play);
}

PLAY(OpensTheStoryFromTheBoard) {
	enterHallAfterLessons(play);
	// Each tap leads to the next: the board, the chapter's card, a seat, a hero for it, and the
	// button that sends the party and starts the dialog.
	for (const char* thing : {"Places/Quests", "Cards/cold_wick", "PartySeat1", "CandidateCard1", "Panel/Send"}) {
		play.tap(thing);
		play.wait(0.7);
	}
	play.waitFor("DialogControl/GoOn");
	EXPECT_TRUE(play.label("LowerLeft/Upper/Words/Said").starts_with("For three hundred years"));
	hurryThrough(play);
	// The dialog was started from the board, so its end leads back there and not to the hall.
	EXPECT_EQ(StateManager::instance().getState(), StateEnum::Questboard);
}

namespace {
// Each line must fit its bubble in large letters, and have a speaker who is in the cast.
void readWhole(Play& play, Ref<CutsceneDialog> script) {
	ASSERT_TRUE(script);
	playScript(script);
	const Ref<Object> goOn = play.find("DialogControl")->find("GoOn");
	for (const CutsceneLine& line : script->lines) {
		// Only lines of this mode are measured and stepped through; hurryThrough deals with what
		// is left at the end.
		if (line.m_lineMode != Mode::Line) continue;
		EXPECT_TRUE(Assets::has<DialogSpeaker>(DialogSpeaker::assetName(line.speaker)));
		EXPECT_LE(script->textOf(line).size(), 130u) << line.lineString;
		// SkipLine is called until GoOn shows that the line is complete, for at most 600 steps of
		// 0.01 seconds. One more call then goes on to the next line.
		for (int frames = 0; frames < 600 && !goOn->shown(); ++frames) {
			lazy<DialogControl>()->SkipLine();
			play.wait(0.01);
		}
		lazy<DialogControl>()->SkipLine();
		play.wait(0.01);
	}
	hurryThrough(play);
}

// As full as those of a garrison that has grown with the story.
void fillStores(GarrsionData& garrison) {
	constexpr int highest = 9;
	garrison.setMetalLevel(highest);
	garrison.setWoodLevel(highest);
	garrison.setClothLevel(highest);
	using enum RewardEnum;
	// The levels are set before this, so that the stores are filled up to the capacity of those
	// levels.
	for (const RewardEnum kind : {Metal, Wood, Cloth, RareMetal, RareWood, RareCloth})
		garrison.setAmount(kind, garrison.capacity(kind));
}
} // namespace

PLAY(WinsTheWholeStoryWithTheFirstHeroes) {
	play.open("Game");
	Player& player = Player::instance();
	player.QuestM.prepareBoard();
	int chapters = 0;
	while (const Ref<QuestType> chapter = player.QuestM.getCurrentStoryQuest()) {
		SCOPED_TRACE(chapter->getID());
		// Filled anew for each chapter, so that what earlier chapters used up can't decide this
		// one.
		fillStores(player.garrison);
		const Ref<Quest> quest = startChapter(*chapter);
		ASSERT_TRUE(quest);
		// The outcome is already known when the chapter starts, before its task is finished.
		EXPECT_TRUE(quest->hasWon);
		for (const char* kind : {"first", "last"}) readWhole(play, ZevUtil::getStoryQuestDialog(*chapter, kind));
		player.tasks.FinishTask(*quest);
		// Without this step the loop would be given the same chapter again. It ends when no
		// chapter follows.
		player.QuestM.incrementStoryIndex(chapter);
		player.QuestM.startNextQuest(chapter);
		++chapters;
	}
	// Comparing with the number of chapters among the assets shows that the story neither skipped
	// one nor ended early.
	EXPECT_EQ(chapters, std::ssize(Assets::all<StoryQuestType>()));
}

PLAY(ReadsTheDialogsOfEveryEvent) {
	play.open("Game");
	for (const Ref<EventStoryQuestType>& chapter : Assets::all<EventStoryQuestType>()) {
		SCOPED_TRACE(chapter->getID());
		for (const char* kind : {"first", "last"}) readWhole(play, chapter->getCutsceneDialog(kind));
	}
}

PLAY(ShowsTheCastInDialogs) {
	play.open("Game");
	for (const char* name :
	     {"overdue_first", "last_bakery_last", "missing_words_last", "night_light_last", "deep_water_last",
	      "friend_of_lyra_first", "masterpiece_last", "frost_on_the_roses_first", "one_in_a_thousand_first",
	      "jade_tortoise_first", "all_the_beach_first", "how_many_candles_first", "bats_in_the_belfry_first",
	      "the_long_watch_last", "sledge_in_the_pines_first"}) {
		playScript(scriptNamed(name));
		// The picture is taken on the second line, once it is typed out and the figures have had
		// half a second to settle.
		readLine(play);
		play.waitFor("DialogControl/GoOn");
		play.wait(0.5);
		play.picture(name);
		hurryThrough(play);
	}
}
