/*
 * Runs names through two filters, one for whole words and one for stems inside longer words, and
 * checks that harmless names containing such letters pass both.
 */
#include "online/names/ZevrinFirebaseUtil.h"
#include "tests/GameTest.h"

using NameFilter = GameTest;

TEST_F(NameFilter, RefusesWholeWordsAndStemsButNoHarmlessName) {
	const struct {
		const char* name;
		// Each flag belongs to one filter, and a name may trip one without the other. The stray
		// byte \xff, which is not UTF-8, must do no harm.
		bool holdsWord, holdsStem;
	} cases[] = {
	    {"", false, false},
	    {"Sir ASS", true, false},
	    {"big_turd-face", true, false},
	    {"Sir.Ass", false, false}, // a full stop parts no words
	    {"Sh!t", true, false},
	    {"СУКА", true, false},
	    {"xXHitlerXx", false, true},
	    {"Scheiße", false, true}, // ß parts words
	    {"Gówno", true, false},
	    {"Cassandra of Scunthorpe", false, false},
	    {"Titania Hitchcock \xff", false, false},
	    {"Maine Coon, Gato Negro & Blue Tit", false, false},
	    {"Muschi 12 Hora", false, false},
	    {"P'tit Pique-Nique do Japão", false, false},
	};
	const ZevrinFirebaseUtil& filter = ZevrinFirebaseUtil::instance();
	for (const auto& [name, holdsWord, holdsStem] : cases) {
		EXPECT_EQ(filter.badWordFilterFunc(name), holdsWord) << name;
		EXPECT_EQ(filter.superBadWordFilterFunc(name), holdsStem) << name;
	}
}
