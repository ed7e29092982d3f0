#pragma once

#include "engine/interface/Label.h"

class Loader;

// The title: hints while there is nothing to press yet, then its buttons.
class StartLoading : public Component {
public:
	// Reads the hints anew, in the present language.
	void read();
	void showButtons();
	void hideButtons();

private:
	void created() override;
	Task randomHints();

	Ref<Loader> m_loader;
	Ref<Object> m_buttons;
	Ref<Label> m_hintText;
	std::vector<std::string> m_hintTexts;
	Ref<RunningTask> m_rotation;

	FIELDS(StartLoading, m_loader, m_buttons, m_hintText)
	OPERATIONS(StartLoading, read)
};
