#pragma once

#include "league_records.h"

#include <QList>

// What the league's service tells the runner of a race. Records and fields are called as in its answers.

/// A rider of the stage. Skills go from 0 to 100.
struct CyclistData {
    int Codigo = 0;
    QString Nombre, Apellido;
    float Condicion = 0;
    int Equipo = 0;
    QString Forma, Fatiga;  ///< 0 to 100, one for each five days of the season, joined with "!"
    int Moral = 0;
    float Regularidad = 0, Resistencia = 0, Recuperacion = 0, MediaMontana = 0, Llano = 0, Contrareloj = 0;
    float AltaMontana = 0, Colocacion = 0, Paves = 0, Descenso = 0, Sprint = 0, Explosividad = 0;
    float Combatividad = 0;
    int PropLesion = 0, PropCaidas = 0;  ///< percent
    int Ambicion = 0;
    int Media = 0;
    int Especialidad = 0;  ///< 1 to 11

    bool isBot() const { return Equipo <= lastComputerTeam; }

    static constexpr auto fields() {
        using It = CyclistData;
        return std::tuple{RecordField{"Codigo", &It::Codigo},
                          RecordField{"Nombre", &It::Nombre},
                          RecordField{"Apellido", &It::Apellido},
                          RecordField{"Condicion", &It::Condicion},
                          RecordField{"Equipo", &It::Equipo},
                          RecordField{"Forma", &It::Forma},
                          RecordField{"Fatiga", &It::Fatiga},
                          RecordField{"Moral", &It::Moral},
                          RecordField{"Regularidad", &It::Regularidad},
                          RecordField{"Resistencia", &It::Resistencia},
                          RecordField{"Recuperacion", &It::Recuperacion},
                          RecordField{"MediaMontana", &It::MediaMontana},
                          RecordField{"Llano", &It::Llano},
                          RecordField{"Contrareloj", &It::Contrareloj},
                          RecordField{"AltaMontana", &It::AltaMontana},
                          RecordField{"Colocacion", &It::Colocacion},
                          RecordField{"Paves", &It::Paves},
                          RecordField{"Descenso", &It::Descenso},
                          RecordField{"Sprint", &It::Sprint},
                          RecordField{"Explosividad", &It::Explosividad},
                          RecordField{"Combatividad", &It::Combatividad},
                          RecordField{"PropLesion", &It::PropLesion},
                          RecordField{"PropCaidas", &It::PropCaidas},
                          RecordField{"Ambicion", &It::Ambicion},
                          RecordField{"Media", &It::Media},
                          RecordField{"Especialidad", &It::Especialidad}};
    }
};

/// A point of the route; there is one every 500 m.
struct PuntoEtapaItem {
    float KM = 0;
    int Pendiente = 0;  ///< percent
    int TipoPunto = 0;  ///< a `PointType`
    QString NombrePunto;
    int PasatakoZiklistak = 0;  ///< riders who have passed it

    static constexpr auto fields() {
        using It = PuntoEtapaItem;
        return std::tuple{RecordField{"KM", &It::KM}, RecordField{"Pendiente", &It::Pendiente},
                          RecordField{"TipoPunto", &It::TipoPunto},
                          RecordField{"NombrePunto", &It::NombrePunto},
                          RecordField{"PasatakoZiklistak", &It::PasatakoZiklistak}};
    }
};

struct CarreraItem {
    int Categoria = 0;
    int Tipo = 0;  ///< 3 for one-day races
    int LMP = 0;
    QString PerfilesPorEtapa;  ///< a digit for each stage

    static constexpr auto fields() {
        using It = CarreraItem;
        return std::tuple{RecordField{"Categoria", &It::Categoria}, RecordField{"Tipo", &It::Tipo},
                          RecordField{"LMP", &It::LMP},
                          RecordField{"PerfilesPorEtapa", &It::PerfilesPorEtapa}};
    }
};

/// The classification of an earlier stage.
struct ClasItem {
    int Codigo = 0, Carrera = 0, Etapa = 0;
    QString Clasificacion;  ///< as it was posted

    static constexpr auto fields() {
        using It = ClasItem;
        return std::tuple{RecordField{"Codigo", &It::Codigo}, RecordField{"Carrera", &It::Carrera},
                          RecordField{"Etapa", &It::Etapa}, RecordField{"Clasificacion", &It::Clasificacion}};
    }
};

/// What a team brings along for its riders: factors, and terms that add to their morale.
struct Multiplicador {
    int CodigoEquipo = 0;
    float multMaterial = 0, multMecanica = 0, multFrente = 0, multViaje = 0, multRecuperacion = 0;
};

/// Whom a team wants to do what in a road stage: codes of riders, −1 or 0 for nobody.
struct EstrategiaItem {
    int CodigoEquipo = 0;
    int Codigo = 0;
    int DisputarGeneral = -1;
    int ProtegerLider1 = -1, ProtegerLider2 = -1, ProtegerLider3 = -1;
    int DisputarEtapa = -1;
    int LanzarSprint1 = -1, LanzarSprint2 = -1, LanzarSprint3 = -1;
    int PuntosMontana = -1, PuntosReg = -1;

    static constexpr auto fields() {
        using It = EstrategiaItem;
        return std::tuple{RecordField{"CodigoEquipo", &It::CodigoEquipo},
                          RecordField{"Codigo", &It::Codigo},
                          RecordField{"DisputarGeneral", &It::DisputarGeneral},
                          RecordField{"ProtegerLider1", &It::ProtegerLider1},
                          RecordField{"ProtegerLider2", &It::ProtegerLider2},
                          RecordField{"ProtegerLider3", &It::ProtegerLider3},
                          RecordField{"DisputarEtapa", &It::DisputarEtapa},
                          RecordField{"LanzarSprint1", &It::LanzarSprint1},
                          RecordField{"LanzarSprint2", &It::LanzarSprint2},
                          RecordField{"LanzarSprint3", &It::LanzarSprint3},
                          RecordField{"PuntosMontaña", &It::PuntosMontana},
                          RecordField{"PuntosReg", &It::PuntosReg}};
    }
};

/// What a timed order tells its rider.
namespace TimedOrder {
enum Code {
    end = 0,
    attack = 1,
    markRivals = 4,
    pull = 6,
    echelon = 8,
    joinBreaks = 10,
    hold = 13,
    crash = 300
};
}

/// An order that a rider takes between two whole kilometres of the stage.
struct AccionItem {
    int CodigoEquipo = 0;
    int CodigoOrden = 0;
    int CodigoCiclista = 0;
    int KmInicio = 0, KmFin = 0;
    int Orden = 0;  ///< a TimedOrder
    QString ParametroOrden;
    int MaxIntentos = 0;

    static constexpr auto fields() {
        using It = AccionItem;
        return std::tuple{RecordField{"CodigoEquipo", &It::CodigoEquipo},
                          RecordField{"CodigoOrden", &It::CodigoOrden},
                          RecordField{"CodigoCiclista", &It::CodigoCiclista},
                          RecordField{"KmInicio", &It::KmInicio},
                          RecordField{"KmFin", &It::KmFin},
                          RecordField{"Orden", &It::Orden},
                          RecordField{"ParametroOrden", &It::ParametroOrden},
                          RecordField{"MaxIntentos", &It::MaxIntentos}};
    }
};
