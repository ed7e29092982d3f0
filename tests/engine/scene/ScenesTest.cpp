/*
 * Writes small bundles into a scratch folder and loads scenes from them by name. In the first
 * test, actors and two scene events add to one shared story, so a single string shows in which
 * order the old scene goes and the new one is created, loaded and started. The second test damages
 * a bundle and expects the load to be refused and the log to name the file.
 */
#include "engine/scene/Scenes.h"

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/scene/World.h"
#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>

// Content finds classes by their whole name, so this one can't be anonymous.
class TestActor : public Component {
public:
	static inline std::string s_story;

private:
	void created() override {
		s_story += object()->name() + " created, ";
		// Asks for the next scene in the midst of creating this one; the change has to wait until
		// this scene is loaded and started.
		if (!m_next.empty()) Scenes::load(m_next);
	}
	void started() override { s_story += object()->name() + " started, "; }
	void destroyed() override { s_story += object()->name() + " destroyed, "; }

	std::string m_next;

	FIELDS(TestActor, m_next)
};
LISTED(TestActor)

TEST(Scenes, ChangeInOrderAndMayAskForTheNext) {
	const ScratchFolder folder;
	Bundle::write(folder / "scenes.bundle", {{"Template", "scenes/First", R"({"children": [
	                    {"name": "A", "components": [{"TestActor": {}}]},
	                    {"name": "B", "components": [{"TestActor": {}}]}]})"},
	                                         {"Template", "scenes/Second", R"({"children": [
	                    {"name": "C", "components": [{"TestActor": {"m_next": "First"}}]}]})"}});
	World::clear();
	const Ref<Bundle> bundle = Assets::open(folder / "scenes.bundle");
	const auto tells = Object::make("Tells");
	// Owns both subscriptions below, so it has to outlast the scenes that change around it.
	tells->keepOverScenes();
	Scenes::OnUnloaded.add(Action<>(tells.get(), [] { TestActor::s_story += "unloaded, "; }));
	Scenes::OnLoaded.add(
	    Action<std::string>(tells.get(), [](const std::string& name) { TestActor::s_story += name + " loaded, "; }));
	const auto frames = [](int count) {
		for (int i = 0; i < count; ++i) {
			World::step();
			World::finishFrame();
		}
		return std::exchange(TestActor::s_story, {});
	};

	Scenes::load("First");
	EXPECT_EQ(frames(2), "unloaded, A created, B created, First loaded, A started, B started, ");
	const Ref<SceneLoad> load = Scenes::load("Second");
	// Holds the change back: ten frames pass without one, and done() stays false.
	load->setMayActivate(false);
	EXPECT_EQ(frames(10), "") << "the old scene goes on";
	EXPECT_FALSE(load->done());
	load->setMayActivate(true);
	EXPECT_EQ(frames(1), "A destroyed, B destroyed, unloaded, C created, Second loaded, C started, ");
	EXPECT_EQ(frames(2), "C destroyed, unloaded, A created, B created, First loaded, A started, B started, ");

	// Clearing lets the last actors add to the static story, which is why the story is emptied at
	// the very end.
	World::clear();
	Assets::close(bundle);
	TestActor::s_story.clear();
}

TEST(Scenes, ADamagedOneIsRefusedAndItsFileNamed) {
	const ScratchFolder folder;
	const std::filesystem::path file = folder / "torn.bundle";
	Bundle::write(file, {{"Template", "scenes/Torn", R"({"name": "Torn"})"}});
	std::string content = *Files::read(file);
	// One flipped bit keeps the size, and opening the bundle doesn't throw: the damage is reported
	// when the scene is loaded.
	content.back() ^= 1;
	Files::write(file, content);

	const Ref<Bundle> bundle = Assets::open(file);
	std::string log;
	const Log::Listener before = Log::setListener([&log](LogLevel, std::string_view line) { log += line; });
	EXPECT_FALSE(Scenes::load("Torn"));
	Log::setListener(before);
	EXPECT_NE(log.find(file.native()), log.npos) << log;
	Assets::close(bundle);
}
