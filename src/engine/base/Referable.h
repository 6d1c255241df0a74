#pragma once

#include <cstdint>
#include <string>

/// What a reference remembers of an object: its place among all objects, and which life of that place is meant.
struct LifeId
{
    uint32_t Place = 0;
    uint32_t Life = 0;

    bool operator==(const LifeId&) const = default;
};

/// An object that references follow: they read as empty once it is destroyed.
class Referable
{
public:
    Referable(const Referable&) = delete;
    Referable& operator=(const Referable&) = delete;
    virtual ~Referable();

    /// What the log calls the object.
    virtual std::string DisplayName() const;

    /// The life that references to the object follow.
    LifeId Life() const { return m_Life; }

    /// How often the object's leases have ended.
    uint32_t Leases() const { return s_Places[m_Life.Place].Leases; }

    /// Whether the object of this life isn't destroyed yet.
    static bool IsAlive(LifeId life) { return s_Places[life.Place].Life == life.Life; }

protected:
    Referable();

    /// Makes every reference to the object empty.
    void EndReferences();

    /// Makes every lease of the object empty.
    void EndLeases() { ++s_Places[m_Life.Place].Leases; }

private:
    struct Place
    {
        uint32_t Life;
        uint32_t Leases;
    };

    // The first place is nobody's: the life of an empty reference is never alive. The places are never freed, since
    // references may outlive everything else at the program's end.
    static inline Place s_Nobody{1, 0};
    static inline Place* s_Places = &s_Nobody;

    friend class ObjectCopier;

    LifeId m_Life;
    mutable Referable* m_Copy = nullptr; ///< the copy that is being made of this object
};
