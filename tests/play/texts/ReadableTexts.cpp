/*
 * Checks the screen as it stands for covered or misplaced things, then its texts in each language,
 * and reports each distinct fault once in a run of the program.
 */
#include "tests/play/texts/ReadableTexts.h"

#include "tests/play/texts/ScreenTranslator.h"
#include "tests/play/texts/TextFaults.h"

#include <gtest/gtest.h>

#include <set>

void expectReadableTexts() {
	static std::set<std::string> s_told; // the same screen is often seen again
	for (const std::string& fault : hiddenBySigns()) {
		if (s_told.insert(fault).second) ADD_FAILURE() << fault;
	}
	for (const std::string& fault : inTheWayOfMessages()) {
		if (s_told.insert(fault).second) ADD_FAILURE() << fault;
	}
	for (const std::string& fault : rowsOutOfPanels()) {
		if (s_told.insert(fault).second) ADD_FAILURE() << fault;
	}
	for (const Languages language : ScreenTranslator::instance().languages()) {
		// Swaps the labels' texts until the end of this pass, so textFaults has to run while it
		// lives.
		const InLanguage shown(language);
		for (const std::string& fault : textFaults()) {
			if (s_told.insert(fault).second) ADD_FAILURE() << joined(language, ": ", fault);
		}
	}
}
