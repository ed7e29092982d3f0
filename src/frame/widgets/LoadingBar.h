#pragma once

#include "engine/interface/Image.h"

// A bar or a ring that fills in six seconds, for waits whose length nobody knows.
class LoadingBar : public Component {
public:
	void StartLoading();

private:
	void started() override { fillImage->setFillAmount(0); }
	Task Fill();

	Ref<Image> fillImage;
	Ref<RunningTask> m_filling;

	FIELDS(LoadingBar, fillImage)
	OPERATIONS(LoadingBar, StartLoading)
};
