#pragma once

// All that changes while it lives is saved once, when it ends. Until then every other save is held back. When an
// exception ends it, the change may be half done: nothing is saved, and the game begins anew with what was saved
// before.
class OneSave {
public:
	OneSave();
	~OneSave();
	OneSave(const OneSave&) = delete;
	OneSave& operator=(const OneSave&) = delete;

private:
	int m_exceptions; // that were passing when it began
};
