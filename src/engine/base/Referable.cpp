#include "engine/base/Referable.h"

#include "engine/base/StackTrace.h"

#include <typeinfo>
#include <vector>

static std::vector<uint32_t>& FreePlaces()
{
    static auto& places = *new std::vector<uint32_t>;
    return places;
}

Referable::Referable()
{
    static auto& places = *new std::vector<Place>{s_Nobody};
    if (FreePlaces().empty())
    {
        FreePlaces().push_back(static_cast<uint32_t>(places.size()));
        places.push_back(s_Nobody);
        s_Places = places.data();
    }
    m_Life.Place = FreePlaces().back();
    m_Life.Life = s_Places[m_Life.Place].Life;
    FreePlaces().pop_back();
}

Referable::~Referable()
{
    EndReferences();
    FreePlaces().push_back(m_Life.Place);
}

std::string Referable::DisplayName() const
{
    return Demangle(typeid(*this).name());
}

void Referable::EndReferences()
{
    if (IsAlive(m_Life))
        ++s_Places[m_Life.Place].Life;
}
