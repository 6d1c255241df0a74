#pragma once

#include "engine/render/Colour.h"

/// What the next GUI calls are inside of, and how they look.
struct GuiState
{
    std::size_t Parent = 0;
    Colour Tint;
    bool IsEnabled = true;
    bool IsMonospaced = false;
};

/// Lets a GUI call hold for all that is called while this lives.
class [[nodiscard]] GuiScope
{
public:
    ~GuiScope();
    GuiScope(const GuiScope&) = delete;
    GuiScope& operator=(const GuiScope&) = delete;

private:
    friend class Gui;

    explicit GuiScope(const GuiState& inside);

    const GuiState m_Before;
};
